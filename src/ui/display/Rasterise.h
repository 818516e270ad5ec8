// Turns display objects into pictures.
#pragma once

#include <optional>

#include "runtime/display/Picture.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"

namespace Util {

// Returns a snapshot of the object or of an area of it, filters included. With `reposition` the object is first snapped
// to whole pixels and a whole size.
Ref<Shape> getShape(DisplayObject& object, std::optional<Rectangle> area = {}, bool reposition = true);
// Replaces the container's children by such a snapshot.
Shape* convertToShape(Sprite& container, bool reposition = true);

}  // namespace Util
