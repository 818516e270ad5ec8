// What the windows of mounts share.
#pragma once

class GameScreen;

// Explains mounts, in place of `parent`.
void showMountHelp(GameScreen* parent);
