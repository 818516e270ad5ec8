/*
 * Runs a sign-in as a chain of callbacks: the kit's login gives an access token, a web request
 * trades it for a business id, and the two together become the account. The steps report their
 * names through update(), and the chain ends in succeed() or fail() of the base class, after which
 * destroy() ends the kit's login.
 */
#include "model/login/FacebookLogin.h"

#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/platform/Settings.h"
#include "model/utility/Parse.h"
#include "runtime/display/Stage.h"
#include "runtime/net/Http.h"
#include "ui/display/Screen.h"

void FacebookLogin::doLogin() {
    update("doLogin");
    doFacebookLogin();
}

void FacebookLogin::doFacebookLogin() {
    update("doFacebookLogin");
    SocialKit& kit = *services().social;
    if (!kit.isSupported())
        return failAsUnavailable(AppInfo::PLATFORM_FACEBOOK);
    Screen::STAGE().setFocus(nullptr);
    // The listeners are in place before authenticate() runs, so that its outcome is not missed.
    // One handler takes all four results and treats everything but LOGGED_IN as a failure.
    for (const auto type :
         {SocialKit::LOGGED_IN, SocialKit::LOGGED_OUT, SocialKit::LOGIN_CANCELLED, SocialKit::LOGIN_FAILED})
        kit.addEventListener(type, this, &FacebookLogin::onFacebookLoginEvent);
    // A login that the kit already holds is used at once, without asking the player again.
    if (kit.isAuthenticated())
        return doFacebookBusinessRequest();
    kit.init(settings("social")["appId"].text());
    kit.authenticate("public_profile");
}

void FacebookLogin::onFacebookLoginEvent(const Event& event) {
    update("onFacebookLoginEvent");
    if (event.type() == SocialKit::LOGGED_IN.name)
        doFacebookBusinessRequest();
    else
        fail(lang::ERROR_PLATFORM_LOGIN_FAIL());
}

void FacebookLogin::doFacebookBusinessRequest() {
    update("doFacebookBusinessRequest");
    // The callback holds its own copy, so the account carries the very token that was traded for
    // the id.
    const std::string token = services().social->accessToken();
    findBusinessID(token, this, [=, this](const std::string& id) {
        update(id.empty() ? "onFacebookBusinessRequestError" : "onFacebookBusinessRequestSuccess");
        if (id.empty())
            fail(lang::ERROR_PLATFORM_LOGIN_PROFILE());
        else
            succeed({.userID = id, .userToken = token});
    });
}

// By now the callbacks are cancelled, so a LOGGED_OUT that follows from this logout cannot end the
// attempt a second time.
void FacebookLogin::destroy() {
    if (services().social->isAuthenticated())
        services().social->logout();
}

void FacebookLogin::findBusinessID(const std::string& accessToken, Object* owner,
                                   std::function<void(const std::string& id)> done) {
    Http::send({.url = AppInfo::getIdentityURL(),
                .query = {{"fields", "token_for_business"}, {"access_token", accessToken}},
                .bypassCache = true},
               owner, [=](const HttpResponse& response) {
                   done(response.ok ? Util::getJsonText(response.body, "token_for_business") : "");
               });
}
