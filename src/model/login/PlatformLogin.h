// Signs players of one platform in with the account that they have on another.
#pragma once

#include <optional>

#include "model/language/TextKey.h"
#include "model/platform/AccountService.h"

class PlatformLogin {
public:
    // Google's, the portal's and Facebook's; nothing for any other platform.
    static const PlatformLogin* find(int platform);

    // The call may come at once, and ends with its owner.
    void doLogin(Object* owner, const AccountService::Done& done) const;

    // The id by which the game's servers know an account of the social network; nothing if it cannot be had.
    static void findBusinessID(const std::string& userToken, Object* owner,
                               std::function<void(const std::string& id)> done);

    const int platform;
    // What players are told when they are refused; nothing where the service says it better.
    const std::optional<TextKey> error = {};
    const bool hasBusinessID = false;

private:
    static void exchangeID(SignIn account, Object* owner, const AccountService::Done& done);
};
