// Opens the daily windows from anywhere in the game.
#pragma once

// Neither opens a second window.
void showDailyQuestWindow();
void showDailyRewardWindow();
