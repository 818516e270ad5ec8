// The types of battle, and where each takes its background and its music from.
#pragma once

#include <functional>
#include <string>

#include "runtime/base/Object.h"

class Asset;
class Message;
class MusicRef;

// Where a battle takes place. All of it may be missing.
struct BattleVenue {
    // Makes the background, centred and at this scale.
    std::function<Ref<Asset>(double scale)> background;
    Ref<MusicRef> music;
    // The event that the battle counts for; 0 for none.
    int eventID = 0;
};

struct BattleType {
    enum Type : int {
        TYPE_NONE,
        TYPE_ZONE,
        TYPE_PVP_EVENT,
        TYPE_PVP_DUEL,
        TYPE_RAID,
        TYPE_RIFT_EVENT,
        TYPE_GAUNTLET_EVENT,
        TYPE_GVG_EVENT,
        TYPE_INVASION_EVENT,
        TYPE_BRAWL,
        TYPE_TEST,
        TYPE_GVE_EVENT
    };

    // The type's name in reports.
    static std::string getTypeIdentifier(int type);
    // Looks up the row that an enter-battle message names.
    static BattleVenue getVenue(const Message& entry);
};
