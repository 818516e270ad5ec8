// Events whose fights are single battles of a chosen difficulty.
#pragma once

#include "model/event/TieredEventBook.h"

class GauntletEventRef : public EventRef {
public:
    GauntletEventRef(int id, const XMLReader& row) : EventRef(EVENT_TYPE_GAUNTLET, id, row) {}
};

class GauntletEventBook : public TieredEventBook<GauntletEventRef> {};
