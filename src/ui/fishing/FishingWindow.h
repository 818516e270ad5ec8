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
    // The day whose gift was asked for: the timer does so only once, also if the server refuses it.
    std::optional<std::int64_t> _giftAsked;
    Sprite& timer = part<Sprite>("timer");
};
