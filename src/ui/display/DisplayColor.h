// What colours say of display objects: pointed at, switched off, chosen, better or worse.
#pragma once

#include "runtime/display/DisplayObject.h"

namespace Util {

// Paints the object over with a colour: 0 not at all, 1 wholly. More than 1 turns its own shades around. It also ends
// every brightening.
void adjustColor(DisplayObject* object, double mult = 1, Color color = 0);
// Adds to all channels a share of full white, in place of the last one.
void adjustBrightness(DisplayObject* object, double mult = 1);
void greyscale(DisplayObject* object, bool flag = true);
ColorMatrix getGreyscaleColorMatrix();
// Multiplies by the colour.
ColorMatrix getColorMatrixFilter(Color color, double multiplier = 1);

// Cut, not rounded, channel by channel.
Color interpolateColor(Color from, Color to, double progress);
// The colour of a value among its like, of which the highest and the lowest are given.
Color getCurrentColor(int highest, int current, int lowest);

// Pale, darker, and deaf to the pointer; and back.
void disableObject(DisplayObject* object, bool colorize = true, bool changeMouse = true);
void enableObject(DisplayObject* object, bool colorize = true, bool changeMouse = true);
inline void setObjectEnabled(DisplayObject* object, bool enabled) {
    enabled ? enableObject(object) : disableObject(object);
}
// The chosen one of several tabs shows its own colours and takes no press.
void setTab(DisplayObject* tab, bool enabled = true);

}  // namespace Util
