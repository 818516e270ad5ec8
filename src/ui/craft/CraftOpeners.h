// Opens the craft window from anywhere in the game.
#pragma once

void showCraftWindow();
