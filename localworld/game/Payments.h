// What is sold for money. The stores tell the web side who has paid for what. What comes with a receipt is there before
// the next request is answered; the other stores' goods take a few seconds.
#pragma once

#include <map>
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

// The month cards that a player has paid for and not activated yet, by their product ids.
struct PaidCards {
    static constexpr const char* NAME = "paidCards";
    void keep(Archive& archive) { archive("products", products); }

    std::vector<std::string> products;
};

class Payments {
public:
    explicit Payments(const Rules& rules) : _rules(rules) {}

    enum Platform : int { ANDROID = 1, IOS, STEAM = 7 };

    // Takes the Base64 text of a JSON object, on any thread. An order has "sProductIndex" and "sUserId", and names its
    // "platform" unless it is Android's; a validation has "receipt" and "charID", and the receipt is the product and
    // the number of the sale: "ormsgate.gems1#17". The answer is {"error": 0}, or -2 for a receipt that has served
    // before, or -1.
    std::string receive(const std::string& data);
    // For Android's channel, which looks for payments that it has not reported to the game: takes the text of an object
    // with the "device" of the orders, and returns a list of products. Each payment is named once.
    std::string findUnreported(const std::string& data);
    // Hands out what has been paid for and is due.
    void deliver(const GameServer& server);
    void keep(Archive& archive);

    // A row of what a platform sells, by its place there.
    pugi::xml_node product(const std::string& platform, int place) const;
    pugi::xml_node product(const std::string& paymentID) const;
    // Gives the goods and keeps a record. A month card gives nothing before it is activated.
    static Items sell(Player& player, pugi::xml_node product, Platform platform, const std::string& order);

    // How many seconds the goods of an order take to arrive.
    int goodsDelay = 3;

private:
    struct Payment {
        void keep(Archive& archive) {
            archive("character", character)("product", product)("platform", platform)("receipt", receipt)("time", time);
        }

        int character = 0;
        std::string product;
        Platform platform = ANDROID;
        std::string receipt;
        // On the world's clock, in milliseconds.
        std::int64_t time = 0;
    };

    const Rules& _rules;
    std::mutex _mutex;
    std::set<std::string> _receipts;
    std::vector<Payment> _waiting;
    // By device.
    std::multimap<std::string, std::string> _unreported;
};

}  // namespace world
