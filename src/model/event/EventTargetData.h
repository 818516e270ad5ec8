// An opponent that the arena or the guild war offers.
#pragma once

#include "model/character/CharacterData.h"
#include "server/EventConstants.h"

struct EventTargetData {
    explicit EventTargetData(const Message& message)
        : characterData(CharacterData::fromMessage(message)),
          pointsWin(message.get(ServerConstants::EVENT_POINTS_WIN)),
          pointsLose(message.get(ServerConstants::EVENT_POINTS_LOSE)),
          stats(characterData ? characterData->getTotalStats().total() : 0) {}

    // In the server's order.
    static std::vector<EventTargetData> listFromMessage(const Message& message) {
        const Messages& targets = message.get(ServerConstants::EVENT_TARGETS);
        return {targets.begin(), targets.end()};
    }

    // Null if the message contains no profile.
    Ref<CharacterData> characterData;
    // How the player's points change; both are signed.
    int pointsWin, pointsLose;
    // The opponent's total, with everything worn.
    int stats;
};
