// The guild-versus-guild event.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/EventConstants.h"
#include "server/GvGConstants.h"

// Builds the requests of GVG_DALC: entering, fleeing, fighting, and asking for statistics and
// loot.
class GvGDALC : public BaseDALC<GVG_DALC, GvGCommand> {
public:
    using enum GvGCommand;

    // The server may ask for confirmation first.
    static Ref<Request> doEventEnter(int bonusID, bool confirm = false) {
        // doEventEnter(3) passes 3 and false. Confirming takes a second, separate request,
        // doEventEnter(3, true), which has the same command but another question.
        return request(EVENT_ENTER, wire::CURRENCY_BONUS_ID, wire::ACTION_CONFIRM)(bonusID, confirm);
    }
    static constexpr auto doEventFlee = request(EVENT_FLEE);
    static constexpr auto doEventBattle = request(EVENT_BATTLE, wire::CHARACTER_ID, wire::TEAMMATES);
    static constexpr auto doEventStats = request(EVENT_STATS, wire::EVENT_ID);
    static constexpr auto doEventLootCheck = request(EVENT_LOOT_CHECK);
    static constexpr auto doEventLootItems = request(EVENT_LOOT_ITEMS, wire::EVENT_ID);
};
