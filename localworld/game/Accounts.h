// Maps platform users and e-mail addresses to players. Passwords are kept as salted hashes.
#pragma once

#include <map>
#include <string>
#include <utility>

#include "localworld/game/Archive.h"

namespace world {

class GameServer;
class Player;

class Accounts {
public:
    explicit Accounts(const GameServer& server) : _server(server) {}

    // A platform's word for its own users is enough. Null for a user who has never been here.
    Player* platformPlayer(int platform, const std::string& user) const;
    void addPlatform(int platform, const std::string& user, const Player& player);
    // Switches a link off: that user's next visit begins a new account.
    void removePlatform(int platform, const std::string& user) { _platforms.erase({platform, user}); }
    // Every link that the player has ever had, as the administrators' console lists them.
    Messages linksOf(const Player& player) const;
    // Lets all platform accounts of one player lead to another.
    void movePlatforms(const Player& from, const Player& to);

    bool hasEmail(const std::string& email) const { return _emails.count(email) > 0; }
    void addEmail(const std::string& email, const std::string& password, Player& player);
    // Null unless both are right.
    Player* emailPlayer(const std::string& email, const std::string& password) const;

    void keep(Archive& archive) { archive("platforms", _platforms)("links", _links)("emails", _emails); }

private:
    // A platform and one of its users.
    using Account = std::pair<int, std::string>;

    struct Email {
        void keep(Archive& archive) { archive("salt", salt)("hash", hash)("player", player); }

        std::string salt, hash;
        int player = 0;
    };

    const GameServer& _server;
    // The ids of players, by the accounts that lead to them.
    std::map<Account, int> _platforms;
    // All pairs of account and player that there have been. The ids of links count from 1.
    std::vector<std::pair<Account, int>> _links;
    std::map<std::string, Email> _emails;
};

}  // namespace world
