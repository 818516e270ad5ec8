// A place on the zone map, and the ways to enter it: one for each difficulty that it has.
#pragma once

#include <map>

#include "model/game/GameModifier.h"
#include "model/item/ItemData.h"
#include "model/team/TeamRules.h"
#include "model/zone/MapRef.h"

class DungeonRef;
class ZoneNodeRef;

class ZoneDifficultyRef : public BaseRef {
public:
    ZoneDifficultyRef(int id, const XMLReader& row) : BaseRef(id, row), link(row["link"].text()) {}

    const std::string link;
};

class ZoneNodeDifficultyRef : public Object {
public:
    ZoneNodeDifficultyRef(int zoneID, int nodeID, const Ref<ZoneDifficultyRef>& difficulty, const XMLReader& row);
    ~ZoneNodeDifficultyRef() override;

    const int zoneID, nodeID;
    const Ref<ZoneDifficultyRef> difficultyRef;
    const int energy;
    const TeamRules teamRules;
    // Null when the link names no dungeon.
    const Ref<DungeonRef> dungeonRef;
    // The difficulties at which the same node must have been completed first.
    const std::vector<int> requiredDifficulties;
    const GameModifiers modifiers;
    const ItemDatas rewards;

    Ref<ZoneNodeRef> getNodeRef() const;
};

class ZoneNodeRef : public MapNodeRef {
public:
    ZoneNodeRef(int zoneID, const XMLReader& row);

    // Whether it can be entered again once it is completed. Only then its difficulties are worth stars.
    const bool repeatable;
    // Whether the zone is completed with it.
    const bool completeZone;
    // Its number in analytics reports.
    const int missionID;
    // The stars of the zone that it takes to open it.
    const int requiredStars;
    // By the id of the difficulty.
    const std::map<int, Ref<ZoneNodeDifficultyRef>> difficulties;

    // Null for a difficulty that the node lacks.
    Ref<ZoneNodeDifficultyRef> getDifficultyRef(int difficulty) const;
    // The one for the first visit: that of difficulty 0, or null.
    Ref<ZoneNodeDifficultyRef> getFirstDifficultyRef() const { return getDifficultyRef(0); }
    // The highest id of its difficulties; -1 without any.
    int lastDifficulty() const { return difficulties.empty() ? -1 : difficulties.rbegin()->first; }
    int getStarCount() const { return repeatable ? int(difficulties.size()) : 0; }
};
