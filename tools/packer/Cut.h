// Parts of pictures.
#pragma once

#include "runtime/layout/ArtText.h"

// A part of a picture. Beyond its edges it is transparent.
Pixels cut(const Pixels& pixels, int left, int top, int width, int height);

// A frame of a piece of equipment in a picture that is as large as every other, its pivot in the middle. Throws a
// std::runtime_error for one that is too large.
Pixels piece(const ArtText& art, int frame, const Palette& palette);
// The middle of a wide scene, in the shape of a promotion.
Pixels promotion(const ArtText& art, int frame, const Palette& palette);
// The face of a creature at rest, as large as an icon.
Pixels portrait(const ArtText& art, const Palette& palette);
