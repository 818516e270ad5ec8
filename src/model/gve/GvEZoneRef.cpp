/*
 * Adds the required points and the rewards to a map node.
 */
#include "model/gve/GvEZoneRef.h"

GvEZoneNodeRef::GvEZoneNodeRef(int zoneID, const XMLReader& row)
    : MapNodeRef(zoneID, row),
      points(row["points"].integer()),
      rewards(ItemData::parseLastList(row, "rewards")) {}
