// A star on the map that tells whether a node has been completed at one difficulty. Its origin is its centre.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/utility/StarIcon.h"

class ZoneNodeStarIcon : public StarIcon {
public:
    explicit ZoneNodeStarIcon(const Ref<ZoneNodeDifficultyRef>& entry);

    // With `tween`, a star that has just been earned zooms in.
    void doUpdate(bool tween);

private:
    const Ref<ZoneNodeDifficultyRef> _entry;
};
