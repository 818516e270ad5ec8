// What happens on a tile grid. For each step of a figure, in this order: MOVEMENT_START, PATH_UPDATE and
// POSITION_UPDATE; MOVEMENT_UPDATE with every frame and once more at the end; MOVEMENT_END if that was the last step;
// MOVEMENT_STOP; then, when the next step has already begun, MOVEMENT_CHANGE.
#pragma once

#include "runtime/base/Event.h"

class GridTile;

class GridEvent : public Event {
public:
    static constexpr EventType<GridEvent> MOVEMENT_START{"MOVEMENT_START"};
    static constexpr EventType<GridEvent> PATH_UPDATE{"PATH_UPDATE"};
    static constexpr EventType<GridEvent> POSITION_UPDATE{"POSITION_UPDATE"};
    static constexpr EventType<GridEvent> MOVEMENT_UPDATE{"MOVEMENT_UPDATE"};
    static constexpr EventType<GridEvent> MOVEMENT_END{"MOVEMENT_END"};
    static constexpr EventType<GridEvent> MOVEMENT_STOP{"MOVEMENT_STOP"};
    static constexpr EventType<GridEvent> MOVEMENT_CHANGE{"MOVEMENT_CHANGE"};
    // The grid's zoom has changed.
    static constexpr EventType<GridEvent> SCALE_UPDATE{"SCALE_UPDATE"};

    explicit GridEvent(EventType<GridEvent> type, GridTile* tile = nullptr) : Event(type), tile(tile) {}

    // The one that has just been reached, for MOVEMENT_CHANGE.
    GridTile* const tile;
};
