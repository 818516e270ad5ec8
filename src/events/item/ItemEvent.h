// What happens to the tile of an item.
#pragma once

#include "runtime/base/Event.h"

class ItemEvent : public Event {
public:
    // Sent to the tile by its tooltip's action.
    static constexpr EventType<ItemEvent> ITEM_SELECT{"ITEM_SELECT"};
    static constexpr EventType<ItemEvent> ITEM_DESELECT{"ITEM_DESELECT"};
    // Sent by a tile that can be dragged.
    static constexpr EventType<ItemEvent> ITEM_DRAG_START{"ITEM_DRAG_START"};
    static constexpr EventType<ItemEvent> ITEM_DRAG_STOP{"ITEM_DRAG_STOP"};

    using Event::Event;
};
