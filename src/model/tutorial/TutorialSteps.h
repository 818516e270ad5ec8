// The steps of the tutorial. A step's number is its place in the flags that the server keeps, and in its text's key.
#pragma once

#include <string>

struct TutorialSteps {
    enum Step : int {
        ZONE_BUTTON_DIALOG = 0,
        ZONE_BUTTON = 1,
        ZONE_BUTTON_CONTINUE = 2,
        ZONE_NODE = 3,
        ZONE_NODE_ENTER = 4,
        ZONE_NODE_FAMILIAR = 5,
        ZONE_NODE_PLAYERS = 6,
        DUNGEON_NODE = 7,
        BATTLE_ABILITY_BASIC = 8,
        BATTLE_ABILITY_ADVANCED = 9,
        BATTLE_ABILITY_CONSERVE = 10,
        BATTLE_CONSUMABLES = 11,
        ITEM_EQUIP_ICON = 12,
        ITEM_EQUIP_BUTTON = 13,
        LEVEL_UP = 14,
        STAT_POWER = 15,
        STAT_STAMINA = 16,
        STAT_AGILITY = 17,
        FAMILIAR_CAPTURE_FIRST = 18,
        FAMILIAR_CAPTURE_SECOND = 19,
        TEAM_SELECT_BUTTON = 20,
        PVP_BUTTON = 21,
        PVP_PLAY_BUTTON = 22,
        AUTO_PILOT_BUTTON = 23,
        CRAFT_BUTTON = 24,
        CRAFT_UPGRADE_ICON = 25,
        CRAFT_UPGRADE_BUTTON = 26,
        CRAFT_EXCHANGE_TAB = 27,
        SHOP_BUTTON = 28,
        SHOP_ITEM_TILE = 29,
        ITEM_PURCHASE_BUTTON = 30,
        SHOP_ITEM_CONFIRM = 31,
        GUILD_BUTTON = 32,
        ITEM_UPGRADE_BUTTON = 33,
        EXTRA_STATS_ICON = 34,
        EXTRA_STATS_BUTTON = 35,
        DAILY_REWARDS = 36,
        DAILY_REWARDS_BUTTON = 37,
        NEWS = 38,
        CONSUMABLE_USE_ICON = 39,
        PET_EQUIP_ICON = 40,
        INVENTORY_UPGRADE_TILE = 41,
        INVENTORY_UPGRADE_ICON = 42,
        ZONE_COMPLETE = 43,
        BATTLE_TARGET_SELECT = 44,
        ITEM_ABILITY_UPGRADE_ICON = 45,
        ZONE_NODE_DEFEAT = 46,
        ABILITY_DESCRIPTION_MOBILE = 47,
        DAILY_QUEST_BUTTON = 48,
        DAILY_QUEST_LOOT = 49,
        MOUNT_MATERIAL = 50,
        MOUNT_SUMMON = 51,
        MOUNT_EQUIP = 52,
        MOUNT_SUMMON_BUTTON = 53,
        FISHING_START = 54,
        FISHING_CASTING = 55,
        FISHING_CATCHING = 56,
        FISHING_BUTTON = 57,
        FISHING_BAIT = 58,
        FISHING_TRAVEL = 59,
        STEP_COUNT
    };

    // Returns what the guide says at a step, as HTML; a question mark for a step without a text.
    static std::string getText(int step);
    // "Tap" on phones, otherwise "Click".
    static std::string getCursorText(bool lowercase = false);
};
