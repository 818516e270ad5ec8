// Accounts: logging in and out, and the data tables. Only the hash of a password is ever sent.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/UserConstants.h"

class UserDALC : public BaseDALC<USER_DALC, UserCommand> {
public:
    using enum UserCommand;

    // With the account of a platform, which need not be the one that the game runs on.
    static Ref<Request> doLoginPlatform(int userPlatform, const std::string& userID, const std::string& userName,
                                        const std::string& userToken = {});
    static Ref<Request> doLoginEmail(const std::string& email = {}, const std::string& passwordHash = {});
    // Takes the password as it was typed.
    static Ref<Request> doCreate(const std::string& email, const std::string& password);
    // Keeps the connection.
    static constexpr auto doLogout = request(LOGOUT);
    static Ref<Request> doLoadXMLs();
};
