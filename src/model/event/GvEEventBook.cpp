/*
 * Loads guild expeditions and their zones.
 */
#include "model/event/GvEEventBook.h"

GvEEventRef::GvEEventRef(int id, const XMLReader& row)
    : EventRef(EVENT_TYPE_GVE, id, row),
      zoneRef(GvEEventBook::lookupZone(row["zoneID"].integer())) {}

void GvEEventBook::init(const XMLReader& document) {
    // Zones come first: each event looks up its zone on construction.
    _zones.read(document.children("zones/zone"));
    EventTypeBook::init(document);
}
