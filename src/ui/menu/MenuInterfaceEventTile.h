// A button for the running event of several types that share a currency. It follows the schedule by itself.
#pragma once

#include "model/date/Deadline.h"
#include "model/event/EventRef.h"
#include "ui/menu/MenuButton.h"

// Sends Event::CHANGE whenever it has looked at the schedule. Its holder takes it off the screen while it has no event.
class MenuInterfaceEventTile : public MenuButton {
public:
    // Returns null while no event runs.
    const Ref<EventRef>& eventRef() const { return _eventRef; }
    void updateEvent();

protected:
    // Of two running events, that of the earlier type is shown.
    explicit MenuInterfaceEventTile(std::vector<int> types);

private:
    void doClick() override;
    // The start of the soonest coming event, in milliseconds since 1970.
    std::optional<double> nextStart() const;

    const std::vector<int> _types;
    const Ref<Deadline> _deadline = make<Deadline>();
    Ref<EventRef> _eventRef;
};

class MenuInterfaceEventTokenTile : public MenuInterfaceEventTile {
public:
    MenuInterfaceEventTokenTile()
        : MenuInterfaceEventTile({EventRef::EVENT_TYPE_GAUNTLET, EventRef::EVENT_TYPE_RIFT}) {}
};

class MenuInterfaceEventBadgeTile : public MenuInterfaceEventTile {
public:
    MenuInterfaceEventBadgeTile()
        : MenuInterfaceEventTile({EventRef::EVENT_TYPE_GVE, EventRef::EVENT_TYPE_INVASION, EventRef::EVENT_TYPE_GVG}) {}
};
