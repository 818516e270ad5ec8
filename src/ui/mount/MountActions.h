// What the windows of mounts share.
#pragma once

class GameScreen;

// Returns whether a mount may be changed now. In a dungeon or a battle it may not, and the player is told so.
bool checkMountScene();
// Explains mounts, in place of `parent`.
void showMountHelp(GameScreen* parent);
