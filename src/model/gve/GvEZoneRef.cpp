#include "model/gve/GvEZoneRef.h"

namespace {

// Of several lists, the last one counts.
ItemDatas nodeRewards(const XMLReader& row) {
    ItemDatas rewards;
    for (const XMLReader& list : row.children("rewards"))
        rewards = ItemData::parseXml(list);
    return rewards;
}

}  // namespace

GvEZoneNodeRef::GvEZoneNodeRef(int zoneID, const XMLReader& row)
    : MapNodeRef(zoneID, row),
      points(row["points"].integer()),
      rewards(nodeRewards(row)) {}
