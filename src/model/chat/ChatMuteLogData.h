// One mute in the moderators' log.
#pragma once

#include <optional>

#include "runtime/display/Color.h"
#include "runtime/net/Message.h"

struct ChatMuteLogData {
    explicit ChatMuteLogData(const Message& entry);
    static std::vector<ChatMuteLogData> listFromMessage(const Message& message);
    // Unpacks the chat that was stored with a mute, as HTML. Of its markup only colours and line breaks are kept,
    // because another client has written it. Empty if it is missing, damaged or too large.
    static std::string textFromMessage(const Message& message);

    // "Sat Mar 5 2022", where the player is; empty without a date.
    std::string getDayText() const;

    int id;
    std::optional<std::int64_t> date;
    int characterID;
    std::string characterName;
    int moderatorID;
    std::string moderatorName;
    // In seconds.
    int duration;
    // An index into the game's list of reasons.
    int reason;
};
