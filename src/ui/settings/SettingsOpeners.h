// Opens the settings from anywhere in the game.
#pragma once

void showSettingsWindow();
