// Events whose fights are dungeons of a chosen difficulty.
#pragma once

#include "model/event/TieredEventBook.h"

class RiftEventRef : public EventRef {
public:
    RiftEventRef(int id, const XMLReader& row) : EventRef(EVENT_TYPE_RIFT, id, row) {}
};

class RiftEventBook : public TieredEventBook<RiftEventRef> {};
