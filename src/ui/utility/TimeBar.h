// Counts whole seconds down, and shows what is left by a bar and a number.
#pragma once

#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"
#include "ui/game/GameSprite.h"

class TimeBar : public GameSprite {
public:
    TimeBar();

    // Restarts the countdown. Sends Event::COMPLETE at the end; for 0 or less there is none.
    void setTimer(int seconds);
    // Stops the countdown and leaves the display as it is.
    void stopTimer() { _timer = nullptr; }
    void update() override;

private:
    void onSecond();

    int _total = 0, _remaining = 0;
    // On the run clock.
    std::int64_t _end = 0;
    Ref<Timer> _timer;

    Clip& timeBar = part<Clip>("timeBar");
    TextField& timeTxt = part<TextField>("timeTxt");
};
