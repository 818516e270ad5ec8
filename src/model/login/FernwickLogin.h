// Signs in with the publisher's portal account, through the SDK and its panel.
#pragma once

#include "model/login/PlatformLogin.h"

class FernwickLogin : public PlatformLogin {
public:
    // How long the player has where the SDK never reports that its panel has closed.
    static constexpr double PANEL_LIMIT = 60000;

    void doLogin() override;

private:
    void doFernwickLogin();
    void onPanelClosed();
    // Completes the attempt if a user is signed in, and returns whether one is.
    bool checkLoggedIn();
};
