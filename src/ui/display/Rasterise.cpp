/*
 * Draws a display object into a picture and wraps that in a Shape, which can also take the place
 * of a container's children.
 */
#include "ui/display/Rasterise.h"

#include "ui/display/DisplayTree.h"

namespace Util {

Ref<Shape> getShape(DisplayObject& object, std::optional<Rectangle> area, bool reposition) {
    if (reposition) {
        object.setPosition(roundHalfUp(object.x()), roundHalfUp(object.y()));
        object.setWidth(roundHalfUp(object.width()));
        object.setHeight(roundHalfUp(object.height()));
    }
    Ref<Shape> shape = make<Shape>();
    // Without a visible size there is nothing to draw, and the caller gets an empty shape, not
    // null.
    if (object.width() <= 0 || object.height() <= 0)
        return shape;
    Rectangle drawn = area.value_or(object.bounds());
    drawn = {roundHalfUp(drawn.x), roundHalfUp(drawn.y), roundHalfUp(drawn.width), roundHalfUp(drawn.height)};
    shape->fillPicture(Picture::snapshot(object, drawn), {drawn.x, drawn.y});
    return shape;
}

Shape* convertToShape(Sprite& container, bool reposition) {
    Ref<Shape> shape = getShape(container, {}, reposition);
    // The children may go only after the snapshot, which is drawn from them.
    removeChildren(&container);
    return container.addChild(shape);
}

}  // namespace Util
