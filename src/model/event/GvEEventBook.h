// Expeditions on which a whole guild crosses a map.
#pragma once

#include "model/event/EventBook.h"
#include "model/gve/GvEZoneRef.h"

class GvEEventRef : public EventRef {
public:
    GvEEventRef(int id, const XMLReader& row);

    // Null if the row names no zone that exists.
    const Ref<GvEZoneRef> zoneRef;
};

class GvEEventBook : public EventTypeBook<GvEEventRef> {
public:
    static void init(const XMLReader& document);

    static Ref<GvEZoneRef> lookupZone(int id) { return _zones.lookup(id); }

private:
    static inline Table<GvEZoneRef, BY_ID> _zones;
};
