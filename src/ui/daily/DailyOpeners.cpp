#include "ui/daily/DailyOpeners.h"

#include "ui/dialog/Dialogs.h"

void showDailyQuestWindow() {
    showNotYet();
}

void showDailyRewardWindow() {
    showNotYet();
}
