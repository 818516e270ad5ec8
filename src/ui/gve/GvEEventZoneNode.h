// A node on the map of an expedition, with a bar for the points that the guild has gathered there.
#pragma once

#include <optional>

#include "model/gve/GvEEventZoneData.h"
#include "model/gve/GvEZoneRef.h"
#include "ui/zone/MapNode.h"

class GvEEventZoneNode : public MapNode {
public:
    GvEEventZoneNode(const Ref<GvEZoneRef>& zoneRef, const Ref<GvEZoneNodeRef>& nodeRef);

    const Ref<GvEZoneNodeRef> zoneNodeRef;

    // The next doUpdate() shows it. Until the first, the node is hidden.
    void setZoneData(const GvEEventZoneData& zoneData) { _zoneData = zoneData; }
    bool unlocked() const override;
    bool completed() const override;
    void doUpdate(bool tween) override;

private:
    const Ref<GvEZoneRef> _zoneRef;
    std::optional<GvEEventZoneData> _zoneData;
};
