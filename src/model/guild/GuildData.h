// The details of the player's guild, which the server sends on request.
#pragma once

#include "model/character/Inventory.h"
#include "model/guild/GuildHallData.h"
#include "server/CharacterConstants.h"
#include "server/GuildConstants.h"

// Sends Event::CHANGE for each update.
class GuildData : public EventDispatcher {
public:
    // Empty until the first update.
    GuildData() = default;
    explicit GuildData(const Message& reply) { updateData(reply); }

    // Takes the values of a later reply. An inventory or a hall that it lacks stays as it was.
    void updateData(const Message& reply) {
        level = reply.get(ServerConstants::GUILD_LEVEL);
        exp = reply.get(ServerConstants::GUILD_EXP);
        points = reply.get(ServerConstants::GUILD_POINTS);
        message = reply.get(ServerConstants::GUILD_MESSAGE);
        if (reply.has(ServerConstants::CHARACTER_INVENTORY))
            inventory = make<Inventory>(reply);
        if (const Ref<GuildHallData> hall = GuildHallData::fromMessage(reply))
            hallData = hall;
        dispatchEvent(Event::CHANGE);
    }

    // 0 while nothing is known.
    int level = 0;
    std::int64_t exp = 0;
    // What pays for perks.
    int points = 0;
    std::string message;
    // Both are null until a reply has carried them.
    Ref<Inventory> inventory;
    Ref<GuildHallData> hallData;
};
