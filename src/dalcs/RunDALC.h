// Three events in which the player chooses a difficulty and a team for one run: the rift, the gauntlet, the invasion.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/EventConstants.h"
#include "server/RunConstants.h"

template <Family ID>
class RunDALC : public BaseDALC<ID, RunCommand> {
public:
    using enum RunCommand;

    static constexpr auto doEventEnter =
        RunDALC::request(EVENT_ENTER, wire::EVENT_DIFFICULTY, wire::CURRENCY_BONUS_ID, wire::TEAMMATES);
    static constexpr auto doEventStats = RunDALC::request(EVENT_STATS, wire::EVENT_ID);
    static constexpr auto doEventLootCheck = RunDALC::request(EVENT_LOOT_CHECK);
    static constexpr auto doEventLootItems = RunDALC::request(EVENT_LOOT_ITEMS, wire::EVENT_ID);
};

using RiftDALC = RunDALC<RIFT_DALC>;
using GauntletDALC = RunDALC<GAUNTLET_DALC>;
using InvasionDALC = RunDALC<INVASION_DALC>;
