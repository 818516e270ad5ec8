// Signs in with the games services of Android. Their login stays in place afterwards, for achievements.
#pragma once

#include "model/login/PlatformLogin.h"

class GamesServicesEvent;

class GoogleLogin : public PlatformLogin {
public:
    void doLogin() override;

private:
    void doGoogleLogin();
    void onSignInSuccess();
    void onAuthTokenSuccess(const GamesServicesEvent& event);
    void onFailure(const char* step, const std::string& reason);
};
