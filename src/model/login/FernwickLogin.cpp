/*
 * Signs in through the SDK's panel, and takes the outcome from the signed-in user rather than from
 * the panel. checkLoggedIn() is asked before the panel opens, where a user makes it needless, and
 * again after it closes, where the lack of one is the failure.
 */
#include "model/login/FernwickLogin.h"

#include "com/fernwick/FernwickAPI.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Publisher.h"

void FernwickLogin::doLogin() {
    update("doLogin");
    doFernwickLogin();
}

void FernwickLogin::doFernwickLogin() {
    update("doFernwickLogin");
    if (!fernApiAvailable())
        return failAsUnavailable(AppInfo::PLATFORM_FERNWICK);
    if (checkLoggedIn())
        return;
    fernApi()->on(fernwick::APIEvent::API_EVENT, this, [this](const fernwick::APIEvent& event) {
        if (event.name == fernwick::FERNWICK_EVENT_CLOSED)
            onPanelClosed();
    });
    fernwick::Mobile& panel = *fernApi()->mobile();
    // Without a closing event the attempt would wait forever, so the time limit stands in for it.
    if (!panel.reportsClosing())
        Timers::after(PANEL_LIMIT, this, [this] { onPanelClosed(); });
    panel.openFernwickWindow(fernwick::Mobile::TARGET_REGISTRATION, {});
}

void FernwickLogin::onPanelClosed() {
    update("onFernwickEvent");
    if (!checkLoggedIn())
        fail(lang::ERROR_PLATFORM_LOGIN_FAIL());
}

bool FernwickLogin::checkLoggedIn() {
    update("checkLoggedIn");
    const FernwickUser user = fernwickUser();
    if (!user.userID.empty())
        succeed({.userID = user.userID, .userName = user.userName, .userToken = user.userToken});
    return success();
}
