// Opens what lies outside the game.
#pragma once

#include <string>

// Opens the game's page in the store, where there is one.
void showPlatform();
void showForums();
// Opens the platform's own view of achievements, where there is one.
void showAchievements();
// Links a platform's account to the character. If it belongs to another one, the player chooses `selectedCharID`.
void doPlatformLink(const std::string& userID, const std::string& userName, const std::string& userToken,
                    int userPlatform, int selectedCharID = -1);
