/*
 * Keeps the stage's size and key focus, announces a new size, drops the focus through a listener
 * on the focused object, and searches the display tree recursively for what is drawn under a
 * point.
 */
#include "runtime/display/Stage.h"

#include "runtime/display/Button.h"
#include "runtime/input/KeyboardEvent.h"

namespace {

// The point and the mask are both in the sprite's own coordinates. Each child is added before its
// own descendants and after its earlier siblings, which gives the order from back to front.
void collectDrawn(const Sprite& sprite, Point point, std::vector<Ref<DisplayObject>>& found) {
    if (sprite.mask() && !sprite.mask()->contains(point))
        return;
    for (const Ref<DisplayObject>& child : sprite.childrenNow()) {
        std::optional<Point> inner = child->visible() ? child->parentToLocal(point) : std::nullopt;
        if (!inner)
            continue;
        if (child->hits(*inner))
            found.push_back(child);
        if (auto* container = dynamic_cast<const Sprite*>(child.get()))
            collectDrawn(*container, *inner, found);
    }
}

}  // namespace

void Stage::setSize(int width, int height) {
    if (width == _stageWidth && height == _stageHeight)
        return;
    _stageWidth = width;
    _stageHeight = height;
    dispatchEvent(RESIZE);
}

void Stage::setFocus(DisplayObject* object) {
    // The former object's listener goes first; otherwise its later removal from the stage would
    // clear the focus of its successor.
    if (DisplayObject* former = _focus.get())
        former->removeEventListener(Event::REMOVED_FROM_STAGE, this, &Stage::onFocusRemoved);
    _focus = object;
    if (object)
        object->addEventListener(Event::REMOVED_FROM_STAGE, this, &Stage::onFocusRemoved);
}

void Stage::dispatchKey(KeyboardEvent&& event) {
    DisplayObject* focus = _focus.get();
    (focus ? focus : this)->dispatchEvent(event);
}

std::vector<Ref<DisplayObject>> Stage::objectsUnderPoint(Point point) const {
    std::vector<Ref<DisplayObject>> found;
    collectDrawn(*this, point, found);
    return found;
}
