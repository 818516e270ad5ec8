// The window of the fishing contest. There is nothing to enter, since every catch counts, and loot is claimed unasked.
#pragma once

#include "dalcs/FishingDALC.h"
#include "ui/event/EventWindow.h"

class FishingEventWindow : public EventWindow {
public:
    FishingEventWindow()
        : EventWindow({.type = EventRef::EVENT_TYPE_FISHING,
                       .layout = "fishing/FishingEventWindow",
                       .stats = FishingDALC::doEventStats,
                       .lootCheck = FishingDALC::doEventLootCheck}) {}
};
