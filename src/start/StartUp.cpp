/*
 * Runs the start-up as a walk through a table of steps. start() sets _step to the first entry,
 * run() skips entries that are not needed, and each step's method later calls next() or fail(),
 * often from a callback. A failure disconnects and leaves a delay for the following start(). The
 * last step ends the chain itself, without next().
 */
#include "start/StartUp.h"

#include "extensions/ServerExtension.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/DelayFunction.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"

namespace {

bool always() {
    return true;
}
bool hasMobileVersion() {
    return !AppInfo::mobileVersion().empty();
}
bool hasWebVersion() {
    return !AppInfo::webVersion().empty();
}
bool onFacebook() {
    return AppInfo::platform() == AppInfo::PLATFORM_FACEBOOK;
}
bool notConnected() {
    return !ServerExtension::connected();
}

}  // namespace

// The order of the entries is the order of execution. An entry without an error text, such as
// selectServer, must not reach fail() without a message.
const StartUp::Step StartUp::STEPS[] = {
    {lang::UI_CHECKING_CONNECTION, AppInfo::isMobile, &StartUp::checkInternet, lang::UI_CHECKING_CONNECTION_ERROR, 0},
    {lang::UI_CHECKING_APP_VERSION, hasMobileVersion, &StartUp::checkMobileVersion, lang::UI_CHECKING_APP_VERSION_ERROR,
     0},
    {lang::UI_CHECKING_WEB_VERSION, hasWebVersion, &StartUp::checkWebVersion, lang::UI_CHECKING_WEB_VERSION_ERROR, 0},
    {{}, onFacebook, &StartUp::checkPlatform, lang::ERROR_PLATFORM_LOGIN_FAIL, 2500},
    {lang::UI_GETTING_SERVER_DATA, always, &StartUp::loadServers, lang::UI_GETTING_SERVER_DATA_ERROR, 2500},
    {{}, always, &StartUp::selectServer, {}, 0},
    {lang::UI_LOADING_SERVER_DATA, always, &StartUp::loadServerConfig, lang::UI_LOADING_SERVER_DATA_ERROR, 2500},
    {lang::UI_CONNECTING_TO_SERVER, notConnected, &StartUp::connectServer, lang::UI_CONNECTING_TO_SERVER_ERROR, 2500},
    {lang::UI_LOGGING_IN, always, &StartUp::loginServer, lang::UI_LOGGING_IN_ERROR, 2500},
    {{}, always, &StartUp::loadXMLs, lang::UI_CONNECTING_TO_SERVER_ERROR, 2500},
};

void StartUp::stop() {
    cancelCallbacks(this);
    _loading.stop();
}

void StartUp::start() {
    cancelCallbacks(this);
    // Reading the delay also clears it, so the postponed start() finds 0 and goes on. A delay of
    // 2500 milliseconds waits 2.5 seconds.
    if (const double delay = std::exchange(_delay, 0)) {
        _loading.start({.text = lang::UI_CHECKING_CONNECTION()});
        return DelayFunction::delay(delay / 1000, this, [this] { start(); });
    }
    _step = STEPS;
    run();
}

void StartUp::next() {
    if (++_step != std::end(STEPS))
        run();
}

void StartUp::run() {
    // Asked when the step is reached, not when the attempt starts, so earlier steps can influence
    // the answer.
    if (!_step->needed())
        return next();
    if (_step->text)
        _loading.start({.text = (*_step->text)()});
    (this->*_step->run)();
}

void StartUp::fail(const std::string& message) {
    const Step& step = *_step;
    // An empty message falls back on the step's error, which must then exist.
    ServerExtension::disconnect({.error = message.empty() ? (*step.error)() : message});
    // Set only now, so that the delay applies to the next attempt and not to the dialog.
    _delay = step.delay;
}

void StartUp::showUpdate(int errorCode) {
    stop();
    showErrorCode(errorCode);
}
