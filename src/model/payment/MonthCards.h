// The month cards of the logged-in character, and those that are paid for and not active yet.
#pragma once

#include <string>
#include <vector>

class Message;

enum class MonthCardStatus { NONE, CAN_REWARD, ALREADY_REWARDED };

// NONE for a card that was never bought or has expired. Days are those of the device's time zone.
MonthCardStatus getCharacterMonthCardStatus(const std::string& paymentID);
// Takes the card of a reply in place of the one with the same product id.
void updateCharacterMonthCards(const Message& reply);

// The server starts a card only when the game asks for it, so this device remembers those that a store has sold: by
// their product ids, the oldest first, each as often as it was paid for.
std::vector<std::string> getPaidMonthCards(int charID);
void addPaidMonthCard(int charID, const std::string& paymentID);
void removePaidMonthCard(int charID, const std::string& paymentID);
