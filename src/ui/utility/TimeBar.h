// Counts whole seconds down, and shows what is left by a bar and a number.
#pragma once

#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"
#include "ui/game/GameSprite.h"

class TimeBar : public GameSprite {
public:
    TimeBar();

    // Begins anew. Event::COMPLETE tells the end.
    void setTimer(int seconds);
    // Leaves everything as it is shown.
    void stopTimer() { _timer = nullptr; }
    void update() override;

private:
    void onSecond();

    int _total = 0, _remaining = 0;
    Ref<Timer> _timer;

    Clip& timeBar = part<Clip>("timeBar");
    TextField& timeTxt = part<TextField>("timeTxt");
};
