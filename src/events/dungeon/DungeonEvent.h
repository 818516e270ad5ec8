// What a member of a dungeon party tells of itself, each time a value is set.
#pragma once

#include "runtime/base/Event.h"

class DungeonEvent : public Event {
public:
    using Type = EventType<DungeonEvent>;

    static constexpr Type ENTITY_SHIELD{"ENTITY_SHIELD"};
    static constexpr Type ENTITY_HEALTH{"ENTITY_HEALTH"};
    // All values have been replaced, and the looks with them.
    static constexpr Type ENTITY_UPDATE{"ENTITY_UPDATE"};
    static constexpr Type ENTITY_METER{"ENTITY_METER"};
    static constexpr Type CONSUMABLE_CHANGE{"CONSUMABLE_CHANGE"};

    using Event::Event;
};
