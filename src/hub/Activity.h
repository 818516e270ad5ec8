// What the player is doing: the one question to ask before something needs a free player.
#pragma once

// In the order of how much they rule out. A battle within a run counts as the run.
enum class Activity {
    // In a room, or still on the way to the first.
    FREE,
    BRAWL_ROOM,
    // The run is over, and its loot is still to be seen.
    LOOT,
    BATTLE,
    RUN,
};

// A run and a battle count from the server's message on, before their scene has come.
Activity activity();
// Returns whether the player is neither in a run nor in a battle. If not, an error dialog says which.
bool checkOutOfAction();
