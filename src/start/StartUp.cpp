#include "start/StartUp.h"

#include "extensions/ServerExtension.h"
#include "model/language/TextKey.h"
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

const StartUp::Step StartUp::STEPS[] = {
    {"ui_checking_connection"_text, AppInfo::isMobile, &StartUp::checkInternet, "ui_checking_connection_error"_text, 0},
    {"ui_checking_app_version"_text, hasMobileVersion, &StartUp::checkMobileVersion,
     "ui_checking_app_version_error"_text, 0},
    {"ui_checking_swf_version"_text, hasWebVersion, &StartUp::checkWebVersion, "ui_checking_swf_version_error"_text, 0},
    {{}, onFacebook, &StartUp::checkPlatform, "error_platform_login_fail"_text, 2500},
    {"ui_getting_server_data"_text, always, &StartUp::loadServers, "ui_getting_server_data_error"_text, 2500},
    {{}, always, &StartUp::selectServer, {}, 0},
    {"ui_loading_server_data"_text, always, &StartUp::loadServerConfig, "ui_loading_server_data_error"_text, 2500},
    {"ui_connecting_to_server"_text, notConnected, &StartUp::connectServer, "ui_connecting_to_server_error"_text, 2500},
    {"ui_logging_in"_text, always, &StartUp::loginServer, "ui_logging_in_error"_text, 2500},
    {{}, always, &StartUp::loadXMLs, "ui_connecting_to_server_error"_text, 2500},
};

void StartUp::stop() {
    cancelCallbacks(this);
    _loading.stop();
}

void StartUp::start() {
    cancelCallbacks(this);
    if (const double delay = std::exchange(_delay, 0)) {
        _loading.start({.text = "ui_checking_connection"_text()});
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
        _loading.start({.text = (*_step->text)()});
    (this->*_step->run)();
}

void StartUp::fail(const std::string& message) {
    const Step& step = *_step;
    ServerExtension::disconnect({.error = message.empty() ? (*step.error)() : message});
    // Set only now, so that the delay applies to the next attempt and not to the dialog.
    _delay = step.delay;
}

void StartUp::showUpdate(int errorCode) {
    stop();
    showErrorCode(errorCode);
}
