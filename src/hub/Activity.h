// What the player is doing: the one question to ask before something needs a free player.
#pragma once

// Each rules out more than the one before. A battle within a run counts as the run.
enum class Activity {
    // In a room, or still on the way to the first.
    FREE,
    BRAWL_ROOM,
    // The run is over, and its loot is still to be seen.
    LOOT,
    BATTLE,
    RUN,
};

// Counts from the server's message on, before the scene has come.
Activity activity();
// Returns whether the player is neither in a run nor in a battle. Otherwise an error dialog says so.
bool checkOutOfAction();
