// Whether the player is busy with something that rules out other activities.
#pragma once

// Whether a dungeon, a battle or a brawl room occupies the player, who then takes no invitation and no challenge.
bool isEngaged();
// Returns whether the player is neither in a dungeon nor in a battle. Otherwise an error dialog says so.
bool checkOutOfAction();
