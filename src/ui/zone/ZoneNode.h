// A node of the campaign map, with a star for each difficulty if it can be repeated.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/zone/MapNode.h"

class ZoneNodeStarIcon;

class ZoneNode : public MapNode {
public:
    explicit ZoneNode(const Ref<ZoneNodeRef>& nodeRef);
    ~ZoneNode() override;

    const Ref<ZoneNodeRef> zoneNodeRef;

    bool unlocked() const override;
    bool completed() const override;
    void doUpdate(bool tween) override;

private:
    void createStars();
    void animateUnlock();

    std::vector<Ref<ZoneNodeStarIcon>> _stars;
};
