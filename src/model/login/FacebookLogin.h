// Signs in with the social network's kit, and asks its graph for the id by which the game's servers know the player.
#pragma once

#include "model/login/PlatformLogin.h"

class FacebookLogin : public PlatformLogin {
public:
    void doLogin() override;

    // Calls back with the business token of an access token; empty if it cannot be had.
    static void findBusinessID(const std::string& accessToken, Object* owner,
                               std::function<void(const std::string& id)> done);

private:
    void doFacebookLogin();
    void onFacebookLoginEvent(const Event& event);
    void doFacebookBusinessRequest();
    // The network's own login is never kept.
    void destroy() override;
};
