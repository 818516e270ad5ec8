// The guild-versus-environment event.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/EventConstants.h"
#include "server/GameConstants.h"
#include "server/GvEConstants.h"

// Builds the requests of GVE_DALC. Entering an event takes a node, a difficulty, a bonus and a
// team, while the remaining requests name at most an event and one of its nodes.
class GvEDALC : public BaseDALC<GVE_DALC, GvECommand> {
public:
    using enum GvECommand;

    // The server may ask for confirmation first.
    static Ref<Request> doEventEnter(int nodeID, int difficulty, int bonusID, const Records& teammates,
                                     bool confirm = false) {
        // The values must follow the keys, not the parameters: confirm goes before teammates here,
        // although it is the last parameter because it has a default.
        return request(EVENT_ENTER, wire::ZONE_NODE_ID, wire::EVENT_DIFFICULTY, wire::CURRENCY_BONUS_ID,
                       wire::ACTION_CONFIRM, wire::TEAMMATES)(nodeID, difficulty, bonusID, confirm, teammates);
    }
    static constexpr auto doEventStats = request(EVENT_STATS, wire::EVENT_ID);
    static constexpr auto doEventLootCheck = request(EVENT_LOOT_CHECK);
    static constexpr auto doEventLootItems = request(EVENT_LOOT_ITEMS, wire::EVENT_ID);
    static constexpr auto doEventZoneData = request(EVENT_ZONE_DATA, wire::EVENT_ID);
    static constexpr auto doEventZoneNodeData = request(EVENT_ZONE_NODE_DATA, wire::EVENT_ID, wire::ZONE_NODE_ID);
};
