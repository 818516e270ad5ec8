// How players of the phone edition log in: the app store that the game came from, its channel, may have accounts of its
// own. It can also log them out and change them for others while the game runs.
#pragma once

#include <optional>

#include "model/login/SignIn.h"
#include "runtime/base/Object.h"

class AndroidBillingEvent;
class Project;

class ChannelLogin : public Object {
public:
    explicit ChannelLogin(Project& project) : _project(project) {}

    // Asks which channel this is, and opens the login window that belongs to it.
    void start();
    // The player has not been logged out for another account after all.
    void forgetAccount() { _switched.reset(); }

private:
    void created() override;
    void onChannelName(const AndroidBillingEvent& event);
    void showLoginWindow();
    void onLogin(const AndroidBillingEvent& event);
    void doLogin(const SignIn& account);
    void onLogout();
    void onSwitchAccount(const AndroidBillingEvent& event);

    Project& _project;
    // Who is to play after the logout.
    std::optional<SignIn> _switched;
};
