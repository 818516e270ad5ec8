// Pictures that lie over each other for good, made into one. It is worked out on the processor: sooner than the
// graphics card could give it back, and nothing is lost with the card's memory.
#pragma once

#include <span>

#include "runtime/display/Color.h"
#include "runtime/display/Picture.h"

struct PictureLayer {
    Ref<Picture> picture;
    // Where its first pixel lies, on whole numbers.
    Point corner;
    ColorMatrix filter = {};
};

// From the lowest to the highest. The pivot of the result is the origin of their coordinates, and its edges are cut to
// what can be seen. Nothing for layers that show nothing.
Ref<Picture> mergeLayers(std::span<const PictureLayer> layers);
