/*
 * Looks up how a tutorial step is described to the analytics, in a constant table with one row for
 * each reported step. Rows of one group stand together under the same name, and the last of them
 * is marked as final.
 */
#include "model/tutorial/TutorialData.h"

#include <algorithm>

#include "model/tutorial/TutorialSteps.h"

// The result points into static storage: it stays valid while the program runs, and the caller
// must not delete it.
const TutorialData* TutorialData::lookup(int id) {
    using enum TutorialSteps::Step;
    // The second number counts the rows from 1 to 22 without a gap, so a row put in between means
    // renumbering those below it. CRAFT_BUTTON, CRAFT_UPGRADE_ICON and CRAFT_UPGRADE_BUTTON, for
    // example, are 14, 15 and 16 of one group, and only 16 is final. A row added at the end of a
    // group has to take over the final mark.
    static constexpr TutorialData RECORDS[] = {
        {ZONE_BUTTON_DIALOG, 1, "Quest Intro", "Quest Dialog", false},
        {ZONE_BUTTON, 2, "Quest Intro", "Selecting UI Quest Button", false},
        {ZONE_NODE, 3, "Quest Intro", "Selecting node on Zone map", false},
        {ZONE_NODE_ENTER, 4, "Quest Intro", "Entering Zone map Node", true},
        {DUNGEON_NODE, 5, "Dungeon Intro", "Dungeon movement instructions", true},
        {BATTLE_ABILITY_BASIC, 6, "Battle Intro", "First ability", false},
        {BATTLE_ABILITY_ADVANCED, 7, "Battle Intro", "Second ability", true},
        {FAMILIAR_CAPTURE_FIRST, 8, "Familiar First", "First Familiar capture", true},
        {ZONE_NODE_FAMILIAR, 9, "Quest Team", "Selecting node on Zone map with Familiar", false},
        {TEAM_SELECT_BUTTON, 10, "Quest Team", "Entering Zone map Node with team", true},
        {FAMILIAR_CAPTURE_SECOND, 11, "Familiar Second", "Second Familiar capture", true},
        {DAILY_REWARDS_BUTTON, 12, "Daily Rewards", "Claiming Daily Reward", true},
        {DAILY_QUEST_LOOT, 13, "Daily Quests", "Looting Daily Quest", true},
        {CRAFT_BUTTON, 14, "Craft Intro", "Selecting UI Craft Button", false},
        {CRAFT_UPGRADE_ICON, 15, "Craft Intro", "Selecting upgrade item", false},
        {CRAFT_UPGRADE_BUTTON, 16, "Craft Intro", "Upgrading item", true},
        {ZONE_NODE_PLAYERS, 17, "Quest Social", "Selecting node on Zone map with Friends", true},
        {SHOP_BUTTON, 18, "Shop Intro", "Selecting UI Shop Button", false},
        {SHOP_ITEM_TILE, 19, "Shop Intro", "Selecting purchase item", true},
        {GUILD_BUTTON, 20, "Guild Intro", "Selecting UI Guild Button", true},
        {PVP_BUTTON, 21, "PvP Intro", "Selecting UI PvP Button", false},
        {PVP_PLAY_BUTTON, 22, "PvP Intro", "Entering PvP", true},
    };
    // Searches by the tutorial's own number of the step, not by the reported one. The end of the
    // array is no row, so it is turned into null.
    const auto found = std::ranges::find(RECORDS, id, &TutorialData::id);
    return found == std::end(RECORDS) ? nullptr : found;
}
