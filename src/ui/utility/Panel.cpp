/*
 * Keeps the children in an inner sprite that can be moved under a fixed mask, while the background
 * lies outside that sprite and so does not scroll.
 */
#include "ui/utility/Panel.h"

#include "ui/display/DisplayTree.h"

Panel::Panel(bool mask) : _masked(mask), _contents(make<Sprite>()) {
    addChild(_contents);
}

void Panel::remove(DisplayObject* child) {
    if (child && child->parent() == _contents.get())
        _contents->removeChild(child);
}

void Panel::clear() {
    Util::removeChildren(_contents.get());
    _contents->setPosition(0, 0);
    _contents->setScale(1);
    _contents->setRotation(0);
}

void Panel::addBG(Color color, double alpha) {
    _color = color;
    _alpha = alpha;
    if (!_background) {
        _background = make<Shape>();
        addChildAt(_background.get(), 0);
    }
    update();
}

bool Panel::withinBounds(const Rectangle& rectangle) const {
    return rectangle.intersects({0, 0, width(), height()});
}

void Panel::setSize(Point size) {
    _size = size;
    update();
}

void Panel::update() {
    const Rectangle area{0, 0, width(), height()};
    // Before a size is set, the area is only that of the present contents, and a mask of it would
    // cut off children added later. Adding a child does not run this method.
    if (_masked && _size)
        setMask(area);
    if (!_background)
        return;
    _background->clear();
    _background->fillRectangle(area, _color, _alpha);
}
