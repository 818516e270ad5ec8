// Opens the guild window from anywhere in the game.
#pragma once

// A player without a guild gets the window that finds one.
void showGuildWindow(int tab = 0, bool scroll = true);
