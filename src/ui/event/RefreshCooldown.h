// Rests a screen's refreshBtn for some seconds after a request, and counts them down in its refreshTxt.
#pragma once

#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"

class RefreshCooldown : public Object {
public:
    explicit RefreshCooldown(const Sprite& screen, int seconds = 10);

    void restart();

private:
    void show();

    const int _seconds;
    const Ref<Timer> _timer = make<Timer>(1000, _seconds);
    DisplayObject& refreshBtn;
    TextField& refreshTxt;
};
