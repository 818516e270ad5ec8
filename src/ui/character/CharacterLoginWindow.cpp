/*
 * Signs the player in through the platform saved from the last login and keeps the window hidden
 * while that attempt runs. Arrival on the stage starts the loading display and attemptAutoLogin(),
 * which picks a PlatformLogin, the Android route or the iOS route. A PlatformLogin reports back to
 * onSignIn(), which either passes the account to the project or brings the window into view
 * through checkLoading().
 */
#include "ui/character/CharacterLoginWindow.h"

#include "Main.h"
#include "com/harrowfen/AndroidIAB.h"
#include "extensions/ServerExtension.h"
#include "hub/Project.h"
#include "model/language/LanguageLink.h"
#include "model/login/PlatformLogin.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/game/GameBackground.h"

CharacterLoginWindow::CharacterLoginWindow()
    : GameSpriteWindow("character/CharacterLoginWindow",
                       {.scroll = false, .backgroundAlpha = GameBackground::BG_ALPHA}) {}

void CharacterLoginWindow::created() {
    GameSpriteWindow::created();
    onPress("loginBtn", &CharacterLoginWindow::doLogin);
    listenForBack(this, &CharacterLoginWindow::onBack);
    addEventListener(Event::ADDED_TO_STAGE, this, &CharacterLoginWindow::onShown);
}

void CharacterLoginWindow::onShown() {
    // This runs once, so a later return to the stage neither hides the window again nor starts a
    // second attempt.
    removeEventListener(Event::ADDED_TO_STAGE, this, &CharacterLoginWindow::onShown);
    setVisible(false);
    // The player may take any time to sign in elsewhere.
    _loading.start({.text = lang::UI_LOGGING_IN(), .timeout = false, .dim = GameBackground::BG_ALPHA});
    if (!attemptAutoLogin())
        scrollIn();
}

bool CharacterLoginWindow::attemptAutoLogin() {
    const int platform = saveState().loginPlatform();
    // The login is kept in a member because onSignIn() reads its result after this method has
    // returned.
    if ((_signIn = PlatformLogin::create(platform))) {
        _signIn->on(Event::COMPLETE, this, [=, this] { onSignIn(platform); });
        _signIn->doLogin();
    } else if (platform == AppInfo::PLATFORM_ANDROID) {
        doLogin();
    } else if (platform == AppInfo::PLATFORM_IOS) {
        const std::string id = AppInfo::getUID(), name = AppInfo::getUserName();
        Main::PROJECT()->doLoginPlatform(platform, id, name, AppInfo::getHashToken(id, name));
    } else {
        return false;
    }
    return true;
}

void CharacterLoginWindow::onSignIn(int platform) {
    // The player may have signed in another way meanwhile.
    if (Main::PROJECT()->state() != Project::State::LOGGED_OUT)
        return;
    if (!_signIn->success()) {
        // A failed attempt has to reveal the login button, or the player would be left with only
        // the loading display.
        checkLoading();
        if (!_signIn->status().empty())
            showError(_signIn->status());
        return;
    }
    const SignIn& account = _signIn->account();
    AppInfo::setUserName(account.userName);
    // Only a successful sign-in is remembered, and attemptAutoLogin() reads this value to choose
    // its route.
    saveState().setLoginPlatform(platform);
    Main::PROJECT()->doLoginPlatform(platform, account.userID, account.userName, account.userToken);
}

void CharacterLoginWindow::checkLoading() {
    if (!visible())
        scrollIn();
}

void CharacterLoginWindow::scrollIn(double speed, bool sound, bool alpha) {
    GameSpriteWindow::scrollIn(speed, sound, alpha);
    _loading.stop();
}

void CharacterLoginWindow::doLogin() {
    AndroidIAB::androidIAB().loginByType(AndroidIAB::LOGIN_TYPE);
}

void CharacterLoginWindow::onBack() {
    scrollOut();
    ServerExtension::disconnect({.relog = true});
}
