/*
 * Picks the sign-in for a platform and carries its progress and result to the listeners. Both
 * succeed() and fail() go through complete(), the one place where an attempt ends.
 */
#include "model/login/PlatformLogin.h"

#include "model/language/LanguageLink.h"
#include "model/login/FacebookLogin.h"
#include "model/login/FernwickLogin.h"
#include "model/login/GoogleLogin.h"
#include "model/platform/AppInfo.h"

Ref<PlatformLogin> PlatformLogin::create(int platform) {
    if (platform == AppInfo::PLATFORM_FACEBOOK)
        return make<FacebookLogin>();
    if (platform == AppInfo::PLATFORM_GOOGLE_PLAY)
        return make<GoogleLogin>();
    if (platform == AppInfo::PLATFORM_FERNWICK)
        return make<FernwickLogin>();
    return nullptr;
}

void PlatformLogin::update(const std::string& step) {
    _status = step;
    dispatchEvent(Event::CHANGE);
}

void PlatformLogin::succeed(SignIn account) {
    // Stored before complete(), so that a listener to COMPLETE finds the account filled in.
    _account = std::move(account);
    complete(true, {});
}

void PlatformLogin::failAsUnavailable(int platform) {
    fail(lang::ERROR_PLATFORM_LOGIN_UNAVAILABLE({AppInfo::getPlatformName(platform)}));
}

void PlatformLogin::complete(bool success, const std::string& status) {
    _status = status;
    _success = success;
    dispatchEvent(Event::COMPLETE);
    // Cancelling comes before destroy(), so that nothing which destroy() sets off can call back
    // into the finished attempt.
    cancelCallbacks(this);
    destroy();
}
