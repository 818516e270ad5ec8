// How many there are, of how many: "3 / 5". A total of one goes without saying.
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
