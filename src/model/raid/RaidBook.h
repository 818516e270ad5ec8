// The raids: dungeon runs that are paid for with shards, each at some of the zone map's difficulties.
#pragma once

#include <map>

#include "model/game/GameModifier.h"
#include "model/item/ItemData.h"
#include "model/promo/SummonBook.h"
#include "model/team/TeamRules.h"

class DungeonRef;
class ZoneDifficultyRef;

class RaidDifficultyRef : public Object {
public:
    RaidDifficultyRef(int raidID, const XMLReader& row);
    ~RaidDifficultyRef() override;

    const int raidID;
    // Only shown; the server charges it.
    const int shards;
    const TeamRules teamRules;
    const Ref<ZoneDifficultyRef> difficultyRef;
    // Null if the row names no dungeon that exists.
    const Ref<DungeonRef> dungeonRef;
    const GameModifiers modifiers;
};

class RaidRef : public SummonRef {
public:
    RaidRef(int id, const XMLReader& row);

    // By the id of the zone difficulty. Entries that name an unknown one are left out.
    const std::map<int, Ref<RaidDifficultyRef>> difficulties;
    // What the raid is run for. No screen shows them; the server hands them out.
    const ItemDatas items;

    // Whether the logged-in player is shown the raid.
    bool getUnlocked() const;

private:
    const int _requiredZone;
};

class RaidBook : public SummonBook<RaidRef, "raid"> {};
