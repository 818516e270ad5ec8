// Events in which guilds fight each other.
#pragma once

#include "model/event/EventBook.h"

class GvGEventRef : public EventRef {
public:
    GvGEventRef(int id, const XMLReader& row) : EventRef(EVENT_TYPE_GVG, id, row) {}
};

class GvGEventBook : public EventTypeBook<GvGEventRef> {};
