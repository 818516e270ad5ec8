// What the started events of a type pay by rank and by points. In the running event, the brackets that the player or
// the guild has reached are marked.
#pragma once

#include "model/event/EventRef.h"
#include "ui/game/GameSpriteWindow.h"

class Dropdown;
class InvasionEventRef;

struct EventRewardsOptions {
    int rank, points;
    // Shows the guild's tables in place of the player's.
    bool alternate = false;
    // Chooses the tier of an invasion that is shown first.
    double communityPoints = 0;
};

class EventRewardsWindow : public GameSpriteWindow {
public:
    EventRewardsWindow(int eventType, const EventRewardsOptions& options);

private:
    enum { TAB_RANKS, TAB_POINTS };

    // Null if no event has started.
    Ref<EventRef> getEventRef() const;
    // Returns the event if it is an invasion, else null.
    const InvasionEventRef* invasion() const;
    // The table of the chosen event, tier and tab; null if there is none.
    const EventRewards* table() const;
    void showEvent();
    void showRows();

    const EventRefs _events;
    const EventRewardsOptions _options;
    Dropdown& eventDropdown;
    Dropdown* _tierDropdown = nullptr;
    Tabs& tabs;
    ListView& list;
};
