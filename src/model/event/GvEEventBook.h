// Expeditions on which a whole guild crosses a map.
#pragma once

#include "model/event/EventBook.h"

class GvEEventRef : public EventRef {
public:
    GvEEventRef(int id, const XMLReader& row) : EventRef(EVENT_TYPE_GVE, id, row) {}
};

class GvEEventBook : public EventTypeBook<GvEEventRef> {};
