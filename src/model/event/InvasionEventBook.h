// Events in which all players hold off waves of enemies.
#pragma once

#include "model/event/EventBook.h"

class InvasionEventRef : public EventRef {
public:
    InvasionEventRef(int id, const XMLReader& row) : EventRef(EVENT_TYPE_INVASION, id, row) {}
};

class InvasionEventBook : public EventTypeBook<InvasionEventRef> {};
