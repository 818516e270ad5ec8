// A player on the chat's ignore list.
#pragma once

#include "runtime/base/Object.h"
#include "server/ServerConstants.h"

// Pairs a character's id with the name to show for it, given directly or read from a message;
// neither changes afterwards.
class ChatPlayerData : public Object {
public:
    ChatPlayerData(int id, const std::string& playerName) : charID(id), name(playerName) {}
    explicit ChatPlayerData(const Message& message)
        : ChatPlayerData(message.get(ServerConstants::CHARACTER_ID), message.get(ServerConstants::CHARACTER_NAME)) {}

    const int charID;
    const std::string name;
};
