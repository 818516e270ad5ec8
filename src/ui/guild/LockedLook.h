// The look of what a guild's level does not allow yet.
#pragma once

#include "ui/display/DisplayColor.h"

// Neutral grey would stand out from the plum of the windows.
inline void showLocked(DisplayObject& part) {
    Util::greyscale(&part);
    part.setColor(ColorMatrix::scaled(0.95f, 0.85f, 1.25f));
}
