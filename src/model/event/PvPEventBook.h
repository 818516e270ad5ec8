// Seasons of the arena, where players fight the teams of other players.
#pragma once

#include "model/event/EventBook.h"

class PvPEventRef : public EventRef {
public:
    PvPEventRef(int id, const XMLReader& row) : EventRef(EVENT_TYPE_PVP, id, row) {}
};

class PvPEventBook : public EventTypeBook<PvPEventRef> {};
