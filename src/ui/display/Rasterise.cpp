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
    if (object.width() <= 0 || object.height() <= 0)
        return shape;
    Rectangle drawn = area.value_or(object.bounds());
    drawn = {roundHalfUp(drawn.x), roundHalfUp(drawn.y), roundHalfUp(drawn.width), roundHalfUp(drawn.height)};
    shape->fillPicture(Picture::snapshot(object, drawn), {drawn.x, drawn.y});
    return shape;
}

Shape* convertToShape(Sprite& container, bool reposition) {
    Ref<Shape> shape = getShape(container, {}, reposition);
    removeChildren(&container);
    return container.addChild(shape);
}

Ref<Picture> getObjectBitmapData(const DisplayObject& object) {
    Rectangle bounds = object.bounds();
    return Picture::snapshot(object,
                             Rectangle{bounds.x, bounds.y, std::trunc(bounds.width), std::trunc(bounds.height)});
}

void drawBitmapDataToShape(Shape& shape, const Ref<Picture>& picture, Point center, double scale, bool clear) {
    if (clear)
        shape.clear();
    shape.fillPicture(picture, {center.x - picture->width() * scale / 2, center.y - picture->height() * scale / 2},
                      scale);
}

}  // namespace Util
