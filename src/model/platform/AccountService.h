// Accounts that players have outside of the game: with a portal, a social network, a store.
#pragma once

#include <functional>
#include <string>

class Object;

// The account, or why there is none.
struct SignIn {
    std::string userID = {}, userName = {};
    // Proves to the game's servers who it is.
    std::string userToken = {};
    // As players read it; perhaps nothing.
    std::string error = {};

    bool success() const { return !userToken.empty(); }
};

class AccountService {
public:
    using Done = std::function<void(const SignIn& result)>;

    virtual ~AccountService() = default;
    virtual bool available() const { return false; }
    // Of whoever is signed in; empty for nobody.
    virtual std::string userName() const { return {}; }
    // Lets the player sign in, if need be, and asks for a new token. The call ends with its owner.
    virtual void signIn(Object* owner, Done done);
    virtual void signOut() {}
};
