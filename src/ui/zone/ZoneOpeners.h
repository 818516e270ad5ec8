// Opens the zone map from anywhere in the game.
#pragma once

// With `defeated`, the map gives its hint for a lost run.
void showZoneWindow(bool defeated = false);
