// Opens what lies outside the game.
#pragma once

// Opens the game's page in the store, where there is one.
void showPlatform();
// Opens the platform's own list of achievements, where there is one.
void showAchievements();
