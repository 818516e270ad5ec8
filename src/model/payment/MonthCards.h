// The month cards of the logged-in character.
#pragma once

#include <string>

class Message;

enum class MonthCardStatus { NONE, CAN_REWARD, ALREADY_REWARDED };

// NONE for a card that was never bought or has expired. Days are those of the device's time zone.
MonthCardStatus getCharacterMonthCardStatus(const std::string& paymentID);
// Takes the card of a reply in place of the one with the same product id.
void updateCharacterMonthCards(const Message& reply);
