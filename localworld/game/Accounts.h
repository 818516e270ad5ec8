// Who may play as whom. Passwords are kept as salted hashes.
#pragma once

#include <map>
#include <string>
#include <utility>

namespace world {

class Player;

class Accounts {
public:
    // A platform's word for its own users is enough. Nothing for one who was never here.
    Player* platformPlayer(int platform, const std::string& user) const;
    void addPlatform(int platform, const std::string& user, Player& player);

    bool hasEmail(const std::string& email) const { return _emails.count(email) > 0; }
    void addEmail(const std::string& email, const std::string& password, Player& player);
    // Nothing unless both are right.
    Player* emailPlayer(const std::string& email, const std::string& password) const;

private:
    struct Email {
        std::string salt, hash;
        Player* player;
    };

    std::map<std::pair<int, std::string>, Player*> _platforms;
    std::map<std::string, Email> _emails;
};

}  // namespace world
