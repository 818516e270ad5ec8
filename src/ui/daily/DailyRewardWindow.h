// The calendar of login rewards. The only way out is to claim today's, which the back key does too.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class DailyRewardWindow : public GameSpriteWindow {
public:
    DailyRewardWindow();

private:
    void claim();
    void checkTutorial();

    DisplayObject& claimBtn = part<DisplayObject>("claimBtn");
};
