// Rests a screen's refreshBtn for ten seconds after a request, and counts them down in its refreshTxt.
#pragma once

#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"

class RefreshCooldown : public Object {
public:
    explicit RefreshCooldown(const Sprite& screen);

    void restart();

private:
    static constexpr int SECONDS = 10;

    void show();

    const Ref<Timer> _timer = make<Timer>(1000, SECONDS);
    DisplayObject& refreshBtn;
    TextField& refreshTxt;
};
