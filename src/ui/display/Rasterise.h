// Display objects turned into pictures. For moving the pixels of a picture round see Bitmap::setScroll().
#pragma once

#include <optional>

#include "runtime/display/Picture.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"

namespace Util {

// A shape that shows what the object shows, filters included, or one area of it. With `reposition` the object is first
// put on whole pixels and stretched to a whole size.
Ref<Shape> getShape(DisplayObject& object, std::optional<Rectangle> area = {}, bool reposition = true);
// Puts such a shape in the place of all the container's children.
Shape* convertToShape(Sprite& container, bool reposition = true);

// What the object shows, its bounds' corner at the picture's.
Ref<Picture> getObjectBitmapData(const DisplayObject& object);
// Adds a picture to the drawing, or replaces it, centred on a point.
void drawBitmapDataToShape(Shape& shape, const Ref<Picture>& picture, Point center, double scale = 1,
                           bool clear = true);

}  // namespace Util
