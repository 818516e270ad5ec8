// The types of the records in a battle's queue, which the client plays back one after another.
#pragma once

enum class BattleAction : int {
    DELAY = 1,
    HEALTH_CHANGE = 2,
    METER_CHANGE = 3,
    METER_GAIN = 4,
    BEGIN = 5,
    ABILITY = 6,
    TURN_START = 7,
    TURN_END = 8,
    DEATH_CHANGE = 9,
    COMPLETE = 10,
    VICTORY = 11,
    DEFEAT = 12,
    ITEM_USED = 13,
    ORDER = 14,
    CAPTURE_SET = 15,
    CAPTURE_COMPLETE = 16,
    ENTITY_VALUES = 17,
    ENTITIES_REMOVE = 18,
    ENTITIES_ADD = 19,
    TEAM_DATA_CHANGE = 20,
    RESULTS = 21,
    ABILITY_DATA = 22
};
