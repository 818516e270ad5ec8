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
    // Returns whether a claim has begun.
    bool claimGift();
    void play();
    void travel(int instanceType);

    const Ref<Timer> _timer = make<Timer>(1000);
    double _millisecondsLeft = 0;
    // The timer asks for a day's gift only once, also if the server refuses it.
    bool _giftAsked = false;
    Sprite& timer = part<Sprite>("timer");
};
