#include "model/login/PlatformLogin.h"

#include "Main.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/utility/Parse.h"
#include "runtime/display/Stage.h"
#include "runtime/net/Http.h"

namespace {

constexpr PlatformLogin GoogleLogin{AppInfo::PLATFORM_GOOGLE_PLAY};
constexpr PlatformLogin FernwickLogin{AppInfo::PLATFORM_FERNWICK, lang::ERROR_PLATFORM_LOGIN_FAIL};
constexpr PlatformLogin FacebookLogin{AppInfo::PLATFORM_FACEBOOK, lang::ERROR_PLATFORM_LOGIN_FAIL, true};

}  // namespace

const PlatformLogin* PlatformLogin::find(int platform) {
    for (const PlatformLogin* login : {&GoogleLogin, &FernwickLogin, &FacebookLogin})
        if (login->platform == platform)
            return login;
    return nullptr;
}

void PlatformLogin::doLogin(Object* owner, const AccountService::Done& done) const {
    AccountService& service = services().accounts(platform);
    if (!service.available())
        return done({.error = lang::ERROR_PLATFORM_LOGIN_UNAVAILABLE({AppInfo::getPlatformName(platform)})});
    Main::STAGE().setFocus(nullptr);
    service.signIn(owner, [=, this](const SignIn& account) {
        if (!account.success())
            done({.error = error ? (*error)() : account.error});
        else if (hasBusinessID)
            exchangeID(account, owner, done);
        else
            done(account);
    });
}

// The network's own login has then served its purpose.
void PlatformLogin::exchangeID(SignIn account, Object* owner, const AccountService::Done& done) {
    findBusinessID(account.userToken, owner, [=](const std::string& id) {
        if (id.empty())
            done({.error = lang::ERROR_PLATFORM_LOGIN_PROFILE()});
        else
            done({.userID = id, .userToken = account.userToken});
        services().accounts(AppInfo::PLATFORM_FACEBOOK).signOut();
    });
}

void PlatformLogin::findBusinessID(const std::string& userToken, Object* owner,
                                   std::function<void(const std::string& id)> done) {
    Http::send({.url = AppInfo::getIdentityURL(),
                .query = {{"fields", "token_for_business"}, {"access_token", userToken}},
                .bypassCache = true},
               owner, [=](const HttpResponse& response) {
                   done(response.ok ? Util::getJsonText(response.body, "token_for_business") : "");
               });
}
