// Contests at the shore.
#pragma once

#include "model/event/EventBook.h"

class FishingEventRef : public EventRef {
public:
    // Fixes the event type, so a row supplies just the id and its data.
    FishingEventRef(int id, const XMLReader& row) : EventRef(EVENT_TYPE_FISHING, id, row) {}
};

class FishingEventBook : public EventTypeBook<FishingEventRef> {};
