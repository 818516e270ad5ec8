// A month card of the player: when it expires, and when its daily reward was last collected.
#pragma once

#include "model/utility/Times.h"
#include "server/CharacterConstants.h"

struct CharacterMonthCardData {
    explicit CharacterMonthCardData(const Message& message)
        : paymentID(message.get(ServerConstants::MONTHCARD_PAYMENT_ID)),
          timeoutDate(Util::parseDate(message.get(ServerConstants::MONTHCARD_TIMEOUT_DATE))),
          lastgotDate(Util::parseDate(message.get(ServerConstants::MONTHCARD_LASTGOT_DATE))) {}

    std::string paymentID;
    // In milliseconds since 1970.
    std::optional<std::int64_t> timeoutDate, lastgotDate;
};
