// The quests that the player holds, the finished ones first, and the time until new ones come.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class Timer;

class DailyQuestsWindow : public GameSpriteWindow {
public:
    DailyQuestsWindow();
    ~DailyQuestsWindow() override;

private:
    void update() override;
    void updateAdButton();
    void updateTime();
    void showHelp();
    void checkTutorial();

    ListView& list;
    const Ref<Timer> _timer;
};
