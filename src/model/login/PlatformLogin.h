// One attempt to sign a player in with an outside account. It sends Event::CHANGE after each step and Event::COMPLETE
// once, at the end.
#pragma once

#include "model/login/SignIn.h"
#include "runtime/base/EventDispatcher.h"

class PlatformLogin : public EventDispatcher {
public:
    // The sign-in of Facebook, Google Play or the portal; null for any other platform.
    static Ref<PlatformLogin> create(int platform);

    // COMPLETE may come within this call.
    virtual void doLogin() = 0;

    // The name of the running step; at the end, the failure as HTML for the player, or empty.
    const std::string& status() const { return _status; }
    bool success() const { return _success; }
    const SignIn& account() const { return _account; }

protected:
    void update(const std::string& step);
    void succeed(SignIn account);
    void fail(const std::string& message = {}) { complete(false, message); }
    void failAsUnavailable(int platform);
    // Runs after COMPLETE, when the attempt no longer listens to anything.
    virtual void destroy() {}

private:
    void complete(bool success, const std::string& status);

    std::string _status;
    bool _success = false;
    SignIn _account;
};
