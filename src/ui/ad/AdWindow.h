// Offers a reward for watching an advert in town. The player may also skip the offer, or turn adverts off.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/CheckBox.h"

class AdWindow : public GameSpriteWindow {
public:
    AdWindow();

    void remove() override;

private:
    void watch();
    void confirmSkip();

    bool _watching = false;
    CheckBox& disableBox;
};
