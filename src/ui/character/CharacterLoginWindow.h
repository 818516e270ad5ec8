// Signs players in with their app store account. It first tries the last used login, and shows itself only if that
// fails.
#pragma once

#include "model/login/PlatformLogin.h"
#include "ui/dialog/Loading.h"
#include "ui/game/GameSpriteWindow.h"

class CharacterLoginWindow : public GameSpriteWindow {
public:
    CharacterLoginWindow();

    // Shows the window if it has kept out of sight until now.
    void checkLoading();
    // Also takes the loading window away. A sign-in that is under way goes on.
    void scrollIn(double speed = 1, bool sound = true, bool alpha = true) override;

private:
    void created() override;
    void onShown();
    // Whether an attempt is under way.
    bool attemptAutoLogin();
    void onSignIn(int platform);
    void doLogin();
    void onBack();

    Ref<PlatformLogin> _signIn;
    Loading _loading;
};
