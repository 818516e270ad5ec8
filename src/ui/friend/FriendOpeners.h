// Opens the list of friends from anywhere in the game.
#pragma once

void showFriendWindow();
bool isFriendRecommendWindowOpen();
