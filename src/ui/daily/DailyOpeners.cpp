/*
 * Opens each daily window through showFeatureWindow() under its own feature, so callers need not
 * include the window classes.
 */
#include "ui/daily/DailyOpeners.h"

#include "hub/Features.h"
#include "ui/daily/DailyQuestsWindow.h"
#include "ui/daily/DailyRewardWindow.h"

void showDailyQuestWindow() {
    showFeatureWindow<DailyQuestsWindow>(Feature::DAILY_QUESTS, nullptr);
}

void showDailyRewardWindow() {
    showFeatureWindow<DailyRewardWindow>(Feature::DAILY_REWARDS, nullptr);
}
