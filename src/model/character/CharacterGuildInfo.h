// The guild shown with a player's name and figure.
#pragma once

#include "runtime/net/Message.h"

struct CharacterGuildInfo {
    CharacterGuildInfo() = default;
    explicit CharacterGuildInfo(const Message& record);

    // 0 for a player without a guild.
    int id = 0;
    std::string name, initials;
};
