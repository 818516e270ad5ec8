// Colour effects for display objects: hovered, disabled, selected, better or worse.
#pragma once

#include "runtime/display/DisplayObject.h"

namespace Util {

// Tints the object: `mult` 0 is no tint, 1 is solid, and more than 1 inverts its shades. Removes any brightening.
void adjustColor(DisplayObject* object, double mult = 1, Color color = 0);
// Brightens each pixel by `mult` times its own light, so that dark outlines stay dark. Below 0 it darkens, down to
// black at -1. Replaces the previous brightening.
void adjustBrightness(DisplayObject* object, double mult = 1);
void greyscale(DisplayObject* object);
// Marks what the player cannot use yet. Neutral grey would stand out from the plum of the windows and scenes.
void showLocked(DisplayObject* object, bool locked = true);
ColorMatrix getGreyscaleColorMatrix();
// Returns a filter that multiplies each pixel by the colour.
ColorMatrix getColorMatrixFilter(Color color, double multiplier = 1);

// Each channel is truncated, not rounded.
Color interpolateColor(Color from, Color to, double progress);
// Returns the colour for a value, by where it lies between `lowest` and `highest`.
Color getCurrentColor(int highest, int current, int lowest);

// Greys the object out and disables its pointer input; and the reverse.
void disableObject(DisplayObject* object, bool colorize = true, bool changeMouse = true);
void enableObject(DisplayObject* object, bool colorize = true, bool changeMouse = true);
inline void setObjectEnabled(DisplayObject* object, bool enabled) {
    enabled ? enableObject(object) : disableObject(object);
}
// Draws a tab as the selected one, which takes no presses, or with `enabled` false as one that can be selected.
void setTab(DisplayObject* tab, bool enabled = true);

}  // namespace Util
