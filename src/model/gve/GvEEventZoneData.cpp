/*
 * Keeps the guild's points for each node and derives from them which nodes are completed or
 * unlocked.
 */
#include "model/gve/GvEEventZoneData.h"

#include "model/gve/GvEZoneRef.h"
#include "server/GvEConstants.h"

GvEEventZoneData::GvEEventZoneData(const Message& reply)
    : _nodePoints(reply.get(ServerConstants::GVE_EVENT_NODE_POINTS)) {}

// A negative id turns into a huge unsigned index and so gives 0 too.
int GvEEventZoneData::getNodePoints(int nodeID) const {
    return std::size_t(nodeID) < _nodePoints.size() ? _nodePoints[nodeID] : 0;
}

bool GvEEventZoneData::nodeIsCompleted(const GvEZoneNodeRef& node) const {
    return getNodePoints(node.id) >= node.points;
}

// A node id that the zone doesn't know counts as not completed.
bool GvEEventZoneData::nodeIsUnlocked(const GvEZoneRef& zone, const GvEZoneNodeRef& node) const {
    return zone.leadsTo(node, [&](int id) {
        const Ref<GvEZoneNodeRef> other = zone.getNodeRef(id);
        return other && nodeIsCompleted(*other);
    });
}
