// The player's battles in one season of the arena, with a choice among the seasons that have started.
#pragma once

#include <map>

#include "model/event/EventHistoryData.h"
#include "model/event/EventRef.h"
#include "ui/game/GameSpriteWindow.h"

class Dropdown;

class PvPEventHistoryWindow : public GameSpriteWindow {
public:
    // Begins with the latest season, unless `eventID` names another.
    explicit PvPEventHistoryWindow(int eventID = -1);

    // Null if no season has started.
    Ref<EventRef> getEventRef() const;

private:
    void showChosen();
    void load(const EventRef& event);
    void showBattles(const std::vector<EventHistoryData>& battles, bool loading = false);

    const EventRefs _events;
    // What has been received, by event id.
    std::map<int, std::vector<EventHistoryData>> _histories;

    ListView& list;
    Dropdown& eventDropdown;
};
