// Shows a count and its total, "3 / 5". Without a total above one it numbers a wave, "Wave 3".
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/GameSprite.h"

class CountBar : public GameSprite {
public:
    CountBar(int current, int total);

    void setCount(int current, int total);

private:
    TextField& countTxt = part<TextField>("countTxt");
};
