// Merges layered pictures into one. This runs on the CPU: it is faster than a read-back, and survives the loss of the
// graphics context.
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

// Layers go from bottom to top. The result's pivot is their origin, and it is cropped to its visible pixels. Null if
// all layers are transparent.
Ref<Picture> mergeLayers(std::span<const PictureLayer> layers);
