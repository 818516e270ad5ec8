// Opens the windows of the player's mounts from anywhere in the game.
#pragma once

class GameScreen;

void showMountWindow(GameScreen* parent = nullptr);
