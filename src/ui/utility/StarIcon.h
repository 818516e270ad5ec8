// A star, filled or empty.
#pragma once

#include "ui/game/GameSprite.h"

class StarIcon : public GameSprite {
public:
    explicit StarIcon(bool filled = true) : GameSprite("utility/StarIcon") { setFilled(filled); }

    bool filled() const { return fill.visible(); }
    // Both parts are switched together so that just one is visible, which lets filled() read the
    // state from `fill` without a separate field.
    void setFilled(bool filled) {
        fill.setVisible(filled);
        empty.setVisible(!filled);
    }

private:
    DisplayObject& fill = part<DisplayObject>("fill");
    DisplayObject& empty = part<DisplayObject>("empty");
};
