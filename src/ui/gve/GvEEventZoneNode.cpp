#include "ui/gve/GvEEventZoneNode.h"

#include "ui/utility/FillBar.h"

GvEEventZoneNode::GvEEventZoneNode(const Ref<GvEZoneRef>& zoneRef, const Ref<GvEZoneNodeRef>& nodeRef)
    : MapNode("gve/GvEEventZoneNode", nodeRef),
      zoneNodeRef(nodeRef),
      _zoneRef(zoneRef) {}

bool GvEEventZoneNode::unlocked() const {
    return _zoneData && _zoneData->nodeIsUnlocked(*_zoneRef, *zoneNodeRef);
}

bool GvEEventZoneNode::completed() const {
    return _zoneData && _zoneData->nodeIsCompleted(*zoneNodeRef);
}

void GvEEventZoneNode::doUpdate(bool tween) {
    if (!_zoneData)
        return setVisible(false);
    MapNode::doUpdate(tween);
    // Any points at all fill the bar of a node that asks for none.
    fillBar(part<Clip>("progressBar"), double(_zoneData->getNodePoints(row->id)) / std::max(zoneNodeRef->points, 1));
}
