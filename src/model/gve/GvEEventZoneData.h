// How far the player's guild has got on the map of an expedition. Each reply of the server replaces it as a whole.
#pragma once

#include <vector>

class GvEZoneNodeRef;
class GvEZoneRef;
class Message;

class GvEEventZoneData {
public:
    explicit GvEEventZoneData(const Message& reply);

    // 0 for a node that the reply leaves out.
    int getNodePoints(int nodeID) const;
    bool nodeIsCompleted(const GvEZoneNodeRef& node) const;
    bool nodeIsUnlocked(const GvEZoneRef& zone, const GvEZoneNodeRef& node) const;

private:
    // By node id.
    std::vector<int> _nodePoints;
};
