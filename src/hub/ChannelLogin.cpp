#include "hub/ChannelLogin.h"

#include <algorithm>

#include "com/harrowfen/AndroidIAB.h"
#include "hub/Project.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/utility/SaveState.h"
#include "ui/character/CharacterLoginEmailWindow.h"
#include "ui/character/CharacterLoginWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/game/GameBackground.h"

namespace {

// The channels with accounts of their own. Players of all others have an e-mail address.
constexpr const char* CHANNELS[] = {"xiaomi", "oppo", "M4399", "uc", "bilibili", "vivo", "huawei", "meizu"};

SignIn accountOf(const AndroidBillingEvent& event) {
    const std::string id = event.text("uid"), name = event.text("uname");
    return {.userID = id, .userName = name, .userToken = AppInfo::getHashToken(id, name)};
}

// Opens a window, or shows again the one that is open.
template <class Window>
void showAgain() {
    const Ref<Window> open(DialogManager::find<Window>());
    DialogManager::showDialog(open ? open : make<Window>());
}

}  // namespace

void ChannelLogin::created() {
    AndroidIAB& channel = AndroidIAB::androidIAB();
    channel.addEventListener(AndroidBillingEvent::GET_CHANNEL_NAME, this, &ChannelLogin::onChannelName);
    channel.addEventListener(AndroidBillingEvent::LOGIN_SUCCEEDED, this, &ChannelLogin::onLogin);
    channel.addEventListener(AndroidBillingErrorEvent::LOGIN_FAILED, this, &ChannelLogin::showLoginWindow);
    channel.addEventListener(AndroidBillingErrorEvent::LOGIN_INVALID, this, &ChannelLogin::showLoginWindow);
    channel.addEventListener(AndroidBillingEvent::CHANNEL_LOGOUT, this, &ChannelLogin::onLogout);
    channel.addEventListener(AndroidBillingEvent::CHANNEL_SWITCH_ACCOUNT, this, &ChannelLogin::onSwitchAccount);
}

void ChannelLogin::start() {
    _loading.start({.text = lang::UI_LOGGING_IN(), .dim = GameBackground::BG_ALPHA});
    AndroidIAB::androidIAB().getChannelName();
}

// An unreadable answer leaves the saved name, which logins and orders carry, and the login goes on with that.
void ChannelLogin::onChannelName(const AndroidBillingEvent& event) {
    if (event.readable()) {
        const std::string name = event.text("channelName");
        gameAnalytics().start(name);
        saveState().setChannelName(name);
    }
    showLoginWindow();
}

void ChannelLogin::showLoginWindow() {
    _loading.stop();
    if (_project.state() != Project::State::LOGGED_OUT)
        return;
    if (std::ranges::count(CHANNELS, saveState().channelName()) == 0) {
        _next.reset();
        showAgain<CharacterLoginEmailWindow>();
    } else if (_next) {
        doLogin(*_next);
    } else {
        showAgain<CharacterLoginWindow>();
    }
}

// An unreadable result counts as a failed login. The channel may report one login twice. Once the game is logging out,
// the same account has been chosen anew.
void ChannelLogin::onLogin(const AndroidBillingEvent& event) {
    const SignIn account = accountOf(event);
    if (account.userID.empty())
        showLoginWindow();
    else if (_project.state() == Project::State::LOGGED_OUT)
        doLogin(account);
    else if (account.userID != _userID || _project.state() == Project::State::LOGGING_OUT)
        switchTo(account);
}

void ChannelLogin::doLogin(SignIn account) {
    _next.reset();
    _userID = account.userID;
    _project.doLoginPlatform(AppInfo::PLATFORM_ANDROID, account.userID, account.userName, account.userToken);
}

void ChannelLogin::onLogout() {
    if (_project.state() != Project::State::LOGGED_OUT)
        _project.doLogout();
}

void ChannelLogin::onSwitchAccount(const AndroidBillingEvent& event) {
    const SignIn account = accountOf(event);
    if (!account.userID.empty())
        switchTo(account);
}

void ChannelLogin::switchTo(const SignIn& account) {
    _next = account;
    _project.doLogout();
}
