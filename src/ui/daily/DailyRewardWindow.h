// The calendar of login rewards. The way out is to claim today's, which the back key does too; only after a refusal can
// it be closed.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class DailyRewardWindow : public GameSpriteWindow {
public:
    DailyRewardWindow();

private:
    void claim();
    void onRefused(int errorCode);
    void checkTutorial();

    DisplayObject& claimBtn = part<DisplayObject>("claimBtn");
    DisplayObject& closeBtn = part<DisplayObject>("closeBtn");
};
