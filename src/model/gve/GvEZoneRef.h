// The map of an expedition. Each node is a dungeon, which a guild completes by gathering points in it.
#pragma once

#include "model/item/ItemData.h"
#include "model/zone/MapRef.h"

class GvEZoneNodeRef : public MapNodeRef {
public:
    GvEZoneNodeRef(int zoneID, const XMLReader& row);

    // The guild points that complete it.
    const int points;
    // What completing it gives to the guild.
    const ItemDatas rewards;
};

class GvEZoneRef : public MapOf<GvEZoneNodeRef> {
public:
    using MapOf::MapOf;
};
