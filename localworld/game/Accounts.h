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
    void addPlatform(int platform, const std::string& user, Player& player);
    // Lets all platform accounts of one player lead to another.
    void movePlatforms(const Player& from, const Player& to);

    bool hasEmail(const std::string& email) const { return _emails.count(email) > 0; }
    void addEmail(const std::string& email, const std::string& password, Player& player);
    // Null unless both are right.
    Player* emailPlayer(const std::string& email, const std::string& password) const;

    void keep(Archive& archive) { archive("platforms", _platforms)("emails", _emails); }

private:
    struct Email {
        void keep(Archive& archive) { archive("salt", salt)("hash", hash)("player", player); }

        std::string salt, hash;
        int player = 0;
    };

    const GameServer& _server;
    // The ids of players, by platform and user.
    std::map<std::pair<int, std::string>, int> _platforms;
    std::map<std::string, Email> _emails;
};

}  // namespace world
