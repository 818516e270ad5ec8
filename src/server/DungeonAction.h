// What a player does on a dungeon run, and what the run's room tells of it.
#pragma once

enum class DungeonAction : int {
    PLAYER_EXIT = 1,
    PLAYER_DEFEAT = 2,
    OBJECT_ADD = 3,
    OBJECT_REMOVE = 4,
    OBJECT_ACTIVATE = 5,
    ENTITY_VALUES = 6,
    ENTITY_UPDATE = 7,
    ENTITY_ORDER = 8,
    DUNGEON_COMPLETE = 9,
    USE_CONSUMABLE = 10,
    ITEMS_ADDED = 11,
    ITEMS_REMOVED = 12,
    OBJECT_DISABLE = 13,
    ERROR = 14,
    CURRENCY = 15
};
