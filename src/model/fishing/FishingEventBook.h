// Contests at the shore.
#pragma once

#include "model/event/EventBook.h"

class FishingEventRef : public EventRef {
public:
    FishingEventRef(int id, const XMLReader& row)
        : EventRef(EVENT_TYPE_FISHING, id, row),
          divider(std::max(1, row["divider"].integer())) {}

    // Weights are sent as whole numbers, so many times what is shown.
    const int divider;
};

class FishingEventBook : public EventTypeBook<FishingEventRef> {};
