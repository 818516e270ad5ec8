// Signs players in with the account of their app store. It first tries what they used the last time, and shows only if
// nothing comes of that.
#pragma once

#include "model/login/PlatformLogin.h"
#include "ui/game/GameSpriteWindow.h"

class CharacterLoginWindow : public GameSpriteWindow {
public:
    CharacterLoginWindow();

    // Shows the window if it has kept out of sight until now.
    void checkLoading();
    // Nothing is awaited any more.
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
};
