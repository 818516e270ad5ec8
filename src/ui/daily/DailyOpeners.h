// Opens the daily windows from anywhere in the game.
#pragma once

void showDailyQuestWindow();
void showDailyRewardWindow();
