// The player's standing in one event. One record serves all types: what a type does not report stays 0.
#pragma once

#include "server/EventConstants.h"
#include "server/RunConstants.h"

struct EventCharacterData {
    // A standing that the server has not reported yet: all values are -1.
    EventCharacterData() = default;
    explicit EventCharacterData(const Message& message)
        : rank(message.get(ServerConstants::EVENT_RANK)),
          points(message.get(ServerConstants::EVENT_POINTS)),
          highest(message.get(ServerConstants::EVENT_HIGHEST)),
          difficulty(message.get(ServerConstants::EVENT_DIFFICULTY)),
          guildRank(message.get(ServerConstants::EVENT_GUILD_RANK)),
          guildPoints(message.get(ServerConstants::EVENT_GUILD_POINTS)),
          communityPoints(double(message.get(ServerConstants::INVASION_EVENT_COMMUNITY_POINTS))) {}

    // A rank of 0 or less means not ranked.
    int rank = -1, points = -1;
    // The best result so far, and the highest difficulty that the player may choose.
    int highest = -1, difficulty = -1;
    int guildRank = -1, guildPoints = -1;
    // What all players of an invasion have gathered.
    double communityPoints = -1;
};
