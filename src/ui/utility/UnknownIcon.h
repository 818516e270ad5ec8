// Covers an item that the player has not discovered yet.
#pragma once

#include "runtime/display/Sprite.h"

class UnknownIcon : public Sprite {
public:
    UnknownIcon(double width, double height) : Sprite("utility/UnknownIcon") {
        setScaleX(width / box().width);
        setScaleY(height / box().height);
    }
};
