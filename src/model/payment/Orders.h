// What each character has ordered for money on this device, until the goods are there.
//
// An order is written down before the payment begins: a phone may end the game meanwhile, and the server may learn of
// the payment only after the next login. It is crossed out when the goods have come, or when the store has said that
// nothing was paid. In doubt it stays for some time, since the server hands out only what was paid for.
//
// Credits are no part of this: every balance that the server sends has them.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct PaymentOrder {
    std::string paymentID;
    // How many of the product's item the character had before paying; 0 for what is sold only once.
    int baseline = 0;
    // The day on which it was made, as ServerClock counts days.
    std::int64_t day = 0;
};

// An order for the logged-in character. Several for the same product stand beside each other, unless it is sold only
// once. A payment may outlast the login, and with it the rows of its product, so it is named by its id.
void addOrder(const std::string& paymentID);
// The oldest for the product; empty if nothing is owed.
std::optional<PaymentOrder> findOrder(int charID, const std::string& paymentID);
std::vector<PaymentOrder> getOrders(int charID);
// Crosses out the oldest, whose goods have come. Returns whether there was one.
bool removeOrder(int charID, const std::string& paymentID);
// Crosses out the latest, which was not paid.
void cancelOrder(int charID, const std::string& paymentID);

// For an order whose goods the server has just not had: gives it up if it was made more days ago than this.
constexpr int ORDER_DAYS = 14;
void removeOldOrder(int charID, const std::string& paymentID);
