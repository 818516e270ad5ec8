// The login and the logout.

#include "Main.h"
#include "dalcs/UserDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/ChannelLogin.h"
#include "hub/Project.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/language/ErrorMessage.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "ui/character/CharacterLoginEmailWindow.h"
#include "ui/character/CharacterLoginWindow.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/game/GameBackground.h"

Project::State Project::state() const {
    if (_logout && _logout->awaited())
        return State::LOGGING_OUT;
    if (_character)
        return State::PLAYING;
    return UserDALC::family().waiting() ? State::LOGGING_IN : State::LOGGED_OUT;
}

// Phones let the player choose an account. Elsewhere the platform tells who plays.
void Project::checkLogin() {
    if (AppInfo::isMobile())
        return showLoginWindow();
    _tokenWait.start({.text = lang::UI_LOGGING_IN(), .dim = GameBackground::BG_ALPHA});
    AppInfo::refreshUserToken(this, [this] {
        doLoginPlatform(AppInfo::platform(), AppInfo::userID(), AppInfo::getUserName(), AppInfo::userToken());
        _tokenWait.stop();
    });
}

void Project::showLoginWindow() {
    if (CharacterLoginWindow* window = DialogManager::find<CharacterLoginWindow>())
        window->checkLoading();
    else if (AppInfo::isMobile())
        _channelLogin->start();
    else if (!DialogManager::find<CharacterLoginEmailWindow>())
        DialogManager::showDialog(make<CharacterLoginEmailWindow>(false));
}

void Project::doLoginPlatform(int userPlatform, const std::string& userID, const std::string& userName,
                              const std::string& userToken) {
    ask(*this, UserDALC::doLoginPlatform(userPlatform, userID, userName, userToken),
        {.loading = lang::UI_LOGGING_IN(),
         .dim = DialogManager::hasPopup() ? 0.75 : GameBackground::BG_ALPHA,
         .show =
             [this](const Message& answer) {
                 if (!enter(answer))
                     onLoginRefused(ErrorCode::NONE);
             },
         .failed = [this](int errorCode) { onLoginRefused(errorCode); }});
}

bool Project::enter(const Message& answer) {
    if (answer.get(wire::CHARACTER_ID) <= 0)
        return false;
    DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
    setCharacter(Character::fromMessage(answer));
    return true;
}

void Project::enterByEmail(const Message& answer, const std::string& email, const std::string& password) {
    if (!enter(answer))
        return showError(lang::UI_LOGGING_IN_ERROR());
    saveState().setEmail(email);
    saveState().setPassword(password);
}

void Project::onLoginRefused(int errorCode) {
    if (state() == State::LOGGING_OUT)  // the account has been left already
        return;
    if (errorCode == ErrorCode::BANNED)
        ServerExtension::disconnect({.error = ErrorCode::getErrorMessage(errorCode)});
    else if (AppInfo::allowLogout())
        showLoginWindow();
    else  // the platform's account is the only one
        ServerExtension::disconnect();
}

void Project::doLogout(bool relog) {
    if (state() == State::LOGGING_OUT)
        return;
    DialogManager::clearDialogs(DialogManager::Clear::LOGOUT);
    _logout = UserDALC::doLogout();
    ask(*this, _logout,
        {.loading = lang::UI_LOGGING_OUT(),
         .show = [=, this](const Message&) { onLogout(relog); },
         .failed =
             [=, this](int errorCode) {
                 if (!_character)  // the login before it was refused
                     return onLogout(relog);
                 _channelLogin->forgetAccount();
                 showErrorCode(errorCode);
             }});
    AudioManager::stopMusic();
    if (!relog)
        saveState().setLoginPlatform(-1);
}

void Project::onLogout(bool relog) {
    clearObjects();
    // A login that was answered in between has started its music.
    AudioManager::stopMusic();
    // A push may have opened another dialog before the reply.
    DialogManager::clearDialogs(DialogManager::Clear::RESTART);
    Main::showBackground();
    if (!relog)
        saveState().setPassword({});
    checkLogin();
}
