/*
 * Signs in with two requests, signIn() for the player and then loadAuthToken() for the token, each
 * answered by an event. The account is put together only when the token has come. A failure of
 * either request, or a sign-out meanwhile, ends the attempt through onFailure().
 */
#include "model/login/GoogleLogin.h"

#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/utility/Markup.h"
#include "runtime/display/Stage.h"
#include "ui/display/Screen.h"

void GoogleLogin::doLogin() {
    update("doLogin");
    doGoogleLogin();
}

void GoogleLogin::doGoogleLogin() {
    using Result = GamesServicesEvent;
    update("doGoogleLogin");
    GamesServices& kit = *services().gamesServices;
    if (!kit.isSupported())
        return failAsUnavailable(AppInfo::PLATFORM_GOOGLE_PLAY);
    Screen::STAGE().setFocus(nullptr);
    kit.addEventListener(Result::SIGN_IN_SUCCEEDED, this, &GoogleLogin::onSignInSuccess);
    kit.addEventListener(Result::AUTH_TOKEN_LOADED, this, &GoogleLogin::onAuthTokenSuccess);
    kit.on(Result::SIGN_IN_FAILED, this, [this](const Result& result) { onFailure("onSignInFail", result.text); });
    kit.on(Result::AUTH_TOKEN_FAILED, this,
           [this](const Result& result) { onFailure("onAuthTokenFail", result.text); });
    kit.on(Result::SIGNED_OUT, this, [this] { onFailure("onSignedOut", {}); });
    // A login that is already in place skips signIn(), and the handler is called directly in place
    // of its event.
    if (kit.isSignedIn())
        onSignInSuccess();
    else
        kit.signIn();
}

void GoogleLogin::onSignInSuccess() {
    for (const char* step : {"onSignInSuccess", "doLoginComplete", "doAuthToken"})
        update(step);
    // The attempt stays open here until the token is loaded or fails.
    services().gamesServices->loadAuthToken();
}

void GoogleLogin::onAuthTokenSuccess(const GamesServicesEvent& event) {
    update("onAuthTokenSuccess");
    const GamesServices& kit = *services().gamesServices;
    succeed({.userID = kit.playerID(), .userName = kit.playerName(), .userToken = event.text});
}

void GoogleLogin::onFailure(const char* step, const std::string& reason) {
    update(step);
    // The final status is HTML, while the reason is text from the kit, so it goes through
    // verbatim() first.
    fail(Util::verbatim(reason));
}
