#include "start/StartUp.h"

#include "extensions/ServerExtension.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/DelayFunction.h"
#include "ui/dialog/DialogManager.h"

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

const StartUp::Step StartUp::STEPS[] = {
    {LanguageLink::UI_CHECKING_CONNECTION, AppInfo::isMobile, &StartUp::checkInternet,
     LanguageLink::UI_CHECKING_CONNECTION_ERROR, 0},
    {LanguageLink::UI_CHECKING_APP_VERSION, hasMobileVersion, &StartUp::checkMobileVersion,
     LanguageLink::UI_CHECKING_APP_VERSION_ERROR, 0},
    {LanguageLink::UI_CHECKING_WEB_VERSION, hasWebVersion, &StartUp::checkWebVersion,
     LanguageLink::UI_CHECKING_WEB_VERSION_ERROR, 0},
    {nullptr, onFacebook, &StartUp::checkPlatform, LanguageLink::ERROR_PLATFORM_LOGIN_FAIL, 2500},
    {LanguageLink::UI_GETTING_SERVER_DATA, always, &StartUp::loadServers, LanguageLink::UI_GETTING_SERVER_DATA_ERROR,
     2500},
    {nullptr, always, &StartUp::selectServer, nullptr, 0},
    {LanguageLink::UI_LOADING_SERVER_DATA, always, &StartUp::loadServerConfig,
     LanguageLink::UI_LOADING_SERVER_DATA_ERROR, 2500},
    {LanguageLink::UI_CONNECTING_TO_SERVER, notConnected, &StartUp::connectServer,
     LanguageLink::UI_CONNECTING_TO_SERVER_ERROR, 2500},
    {LanguageLink::UI_LOGGING_IN, always, &StartUp::loginServer, LanguageLink::UI_LOGGING_IN_ERROR, 2500},
    {nullptr, always, &StartUp::loadXMLs, LanguageLink::UI_CONNECTING_TO_SERVER_ERROR, 2500},
};

void StartUp::start() {
    stop();
    if (const double delay = std::exchange(_delay, 0)) {
        DialogManager::showLoading(Language::getString(LanguageLink::UI_CHECKING_CONNECTION));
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
    if (!_step->needed())
        return next();
    if (_step->text)
        DialogManager::showLoading(Language::getString(_step->text));
    (this->*_step->run)();
}

void StartUp::fail(const std::string& message) {
    const Step& step = *_step;
    DialogManager::hideLoading();
    ServerExtension::disconnect({.error = message.empty() ? Language::getString(step.error) : message});
    // Only now, so that the next attempt waits and not the dialog.
    _delay = step.delay;
}

void StartUp::showUpdate(int errorCode) {
    stop();
    DialogManager::hideLoading();
    DialogManager::showErrorCode(errorCode);
}
