// The month cards of the logged-in character, and the orders for cards that this device remembers.
#pragma once

#include <set>
#include <string>

class Message;

enum class MonthCardStatus { NONE, CAN_REWARD, ALREADY_REWARDED };

// NONE for a card that was never bought or has expired. Days are those of the device's time zone.
MonthCardStatus getCharacterMonthCardStatus(const std::string& paymentID);
// Takes the card of a reply in place of the one with the same product id.
void updateCharacterMonthCards(const Message& reply);

// A card that was paid for is active only after a word from the game, which must outlast the game and the connection.
// So an order is written down before the payment begins, and crossed out when its card has been activated or the store
// has said that nothing was paid. In doubt it stays for some time: the server activates only what was paid for.
void addMonthCardOrder(int charID, const std::string& paymentID);
// For a payment that the store reports: lists the order if it is not there.
void confirmMonthCardOrder(int charID, const std::string& paymentID);
void removeMonthCardOrder(int charID, const std::string& paymentID);
bool hasMonthCardOrder(int charID, const std::string& paymentID);
// The products of all orders.
std::set<std::string> getMonthCardOrders(int charID);

// For an order that the server has just refused: gives it up if the latest one was made more days ago than this.
constexpr int MONTH_CARD_ORDER_DAYS = 14;
void removeOldMonthCardOrder(int charID, const std::string& paymentID);
