// What is sold for money. The shops of the platforms post on the web side who has paid for what; the goods are in the
// player's bag before the next request is answered.
#pragma once

#include <mutex>
#include <pugixml.hpp>
#include <set>
#include <string>
#include <vector>

#include "localworld/game/Items.h"

namespace world {

class GameServer;
class Player;
class Rules;

class Payments {
public:
    explicit Payments(const Rules& rules) : _rules(rules) {}

    enum Platform { ANDROID = 1, IOS, STEAM = 7 };

    // Takes the Base64 text of a JSON object, on any thread. From a channel it is the order itself, with
    // "sProductIndex" and "sUserId"; from a store it has "receipt" and "charID", and the receipt is the product and the
    // number of the sale: "ormsgate.gems1#17". The answer is {"error": 0}, or -2 for a receipt that has served before,
    // or -1.
    std::string receive(const std::string& data);
    // Hands out what has been paid for since.
    void deliver(const GameServer& server);

    // A row of what a platform sells, by its place there.
    pugi::xml_node product(const std::string& platform, int place) const;
    // Gives the goods and keeps a record. What is activated later gives nothing yet.
    static Items sell(Player& player, pugi::xml_node product, Platform platform, const std::string& order);

private:
    struct Payment {
        int character;
        pugi::xml_node product;
        Platform platform;
        std::string receipt;
    };

    const Rules& _rules;
    std::mutex _mutex;
    std::set<std::string> _receipts;
    std::vector<Payment> _waiting;
};

}  // namespace world
