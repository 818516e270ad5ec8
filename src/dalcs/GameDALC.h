// Commands that belong to no single feature: scene changes, players online, notifications.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/GameConstants.h"
#include "server/InstanceConstants.h"

// Builds the requests of GAME_DALC. The constants take their values in the order of their wire
// keys, and two functions wrap the same mechanism where an argument has a default.
class GameDALC : public BaseDALC<GAME_DALC, GameCommand> {
public:
    using enum GameCommand;

    static Ref<Request> doEnterInstance(int instanceID, bool transition = true) {
        // The first call lists the keys, the second passes the values in the same order:
        // doEnterInstance(7) passes 7 and true.
        return request(ENTER_INSTANCE, wire::INSTANCE_ID, wire::INSTANCE_TRANSITION)(instanceID, transition);
    }
    static constexpr auto doEnterZoneNode =
        request(ENTER_ZONE_NODE, wire::ZONE_ID, wire::ZONE_NODE_ID, wire::ZONE_DIFFICULTY, wire::TEAMMATES);
    static constexpr auto doEnterRaid = request(ENTER_RAID, wire::RAID_ID, wire::RAID_DIFFICULTY, wire::TEAMMATES);
    static Ref<Request> doPlayersOnline(bool update = false) {
        return request(PLAYERS_ONLINE, wire::ACTION_UPDATE)(update);
    }
    static constexpr auto doIdleResponse = request(IDLE_RESPONSE);
    static constexpr auto doTestResponse = request(TEST_RESPONSE);
    // Needs a value for ACTION_CANCEL, unlike the two requests above.
    static constexpr auto doReconnectDungeon = request(RECONNECT_DUNGEON, wire::ACTION_CANCEL);
};
