// Lets a program draw some text colours as others, so that colours which come with foreign texts fit its palette.
#pragma once

#include <map>

#include "runtime/display/Color.h"

// Replaces the table. It applies to glyphs that are laid out from now on; fields keep the colours that they were given.
void setInks(std::map<Color, Color> inks);
// The colour in which a text of this colour is drawn.
Color inkOf(Color color);
