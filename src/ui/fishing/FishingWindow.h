// The way to everything about fishing: the daily gift, the shore and its spots, the contest and the shop.
#pragma once

#include "runtime/time/Timer.h"
#include "ui/game/GameSpriteWindow.h"

class FishingWindow : public GameSpriteWindow {
public:
    FishingWindow();

    // Claims the daily gift if it is due, or else shows the next hint.
    void checkTutorial();
    void update() override;

private:
    void onSecond();
    void play();
    void travel(int instanceType);

    const Ref<Timer> _timer = make<Timer>(1000);
    double _millisecondsLeft = 0;
    // Midnight has passed while the window is open. The gift is asked for once, also if the server refuses it.
    bool _giftDue = false;
};
