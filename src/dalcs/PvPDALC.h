// The player-versus-player event, and duels.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/EventConstants.h"
#include "server/PvPConstants.h"
#include "server/UserConstants.h"

// Builds the requests of PVP_DALC. Those for the event cover entering, battles, history and loot;
// those for duels name the other player by character id.
class PvPDALC : public BaseDALC<PVP_DALC, PvPCommand> {
public:
    using enum PvPCommand;

    // Has no confirm argument, unlike doEventEnter in GvGDALC.
    static constexpr auto doEventEnter = request(EVENT_ENTER, wire::CURRENCY_BONUS_ID);
    static constexpr auto doEventFlee = request(EVENT_FLEE);
    static constexpr auto doEventBattle = request(EVENT_BATTLE, wire::CHARACTER_ID, wire::TEAMMATES);
    static constexpr auto doEventStats = request(EVENT_STATS, wire::EVENT_ID);
    static constexpr auto doEventHistory = request(EVENT_HISTORY, wire::EVENT_ID);
    static constexpr auto doEventLootCheck = request(EVENT_LOOT_CHECK);
    static constexpr auto doEventLootItems = request(EVENT_LOOT_ITEMS, wire::EVENT_ID);
    // Takes the id of an entry in the history, not the event id that doEventHistory takes.
    static constexpr auto doEventReplay = request(EVENT_REPLAY, wire::EVENT_HISTORY_ID);

    // Needs a value for USER_ONLINE as well; the other three duel requests take the character id
    // alone.
    static constexpr auto doDuelSend = request(DUEL_SEND, wire::CHARACTER_ID, wire::USER_ONLINE);
    static constexpr auto doDuelAccept = request(DUEL_ACCEPT, wire::CHARACTER_ID);
    static constexpr auto doDuelDecline = request(DUEL_DECLINE, wire::CHARACTER_ID);
    static constexpr auto doDuelCancel = request(DUEL_CANCEL, wire::CHARACTER_ID);
};
