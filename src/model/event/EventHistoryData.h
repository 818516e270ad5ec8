// One battle that the player has fought in the arena, as attacker or as defender.
#pragma once

#include "model/utility/Markup.h"
#include "model/utility/Times.h"
#include "server/EventConstants.h"
#include "server/GuildConstants.h"

struct EventHistoryData {
    explicit EventHistoryData(const Message& message)
        : id(message.get(ServerConstants::EVENT_HISTORY_ID)),
          createDate(Util::parseDate(message.get(ServerConstants::EVENT_DATE))),
          charID(message.get(ServerConstants::CHARACTER_ID)),
          name(message.get(ServerConstants::CHARACTER_NAME)),
          guildInitials(message.get(ServerConstants::GUILD_INITIALS)),
          points(message.get(ServerConstants::EVENT_POINTS)) {}

    // In the server's order.
    static std::vector<EventHistoryData> listFromMessage(const Message& message) {
        const Messages& battles = message.get(ServerConstants::EVENT_HISTORY);
        return {battles.begin(), battles.end()};
    }

    // The opponent's name after the guild's initials, as HTML.
    std::string parsedName() const { return Util::parseName(name, guildInitials); }

    // Names the battle for a replay.
    int id;
    // Empty if the date cannot be read.
    std::optional<std::int64_t> createDate;
    // The opponent.
    int charID;
    std::string name, guildInitials;
    // Negative if the battle has cost points.
    int points;
};
