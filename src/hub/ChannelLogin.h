// The login on phones. The app store that distributes the game, its channel, may have its own accounts, and can log the
// player out or switch accounts while the game runs.
#pragma once

#include <optional>

#include "model/login/SignIn.h"
#include "runtime/base/Object.h"
#include "ui/dialog/Loading.h"

class AndroidBillingEvent;
class Project;

class ChannelLogin : public Object {
public:
    explicit ChannelLogin(Project& project) : _project(project) {}

    // Asks which channel this is, and opens the login window that belongs to it.
    void start();
    // Cancels a pending account switch.
    void forgetAccount() { _next.reset(); }

private:
    void created() override;
    void onChannelName(const AndroidBillingEvent& event);
    void showLoginWindow();
    void onLogin(const AndroidBillingEvent& event);
    void doLogin(SignIn account);
    void onLogout();
    void onSwitchAccount(const AndroidBillingEvent& event);
    // Leaves the present account, if any, and then logs in with another.
    void switchTo(const SignIn& account);

    Project& _project;
    // For the channel's name.
    Loading _loading;
    // The account to log in with next, once nobody is logged in.
    std::optional<SignIn> _next;
    // The user of the last login.
    std::string _userID;
};
