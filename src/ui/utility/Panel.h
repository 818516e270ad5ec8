// The viewport of a list: its contents are seen and pressed only within its rectangle.
#pragma once

#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"

class Panel : public Sprite {
public:
    // Without `mask`, the contents are not clipped.
    explicit Panel(bool mask = true);

    // The container that scrolls.
    Sprite& contents() const { return *_contents; }
    void add(DisplayObject* child) { _contents->addChild(child); }
    // Does nothing if `child` is not in the panel.
    void remove(DisplayObject* child);
    // Removes all children and resets the scroll offset.
    void clear();

    // Adds a background that follows the panel's size. Even at alpha 0 it takes the wheel and the presses between
    // tiles.
    void addBG(Color color = 0, double alpha = 0);

    // Whether any part of an object, or of a rectangle in the panel's coordinates, is in view. Touching the edge does
    // not count.
    bool withinBounds(const DisplayObject& object) const { return withinBounds(object.boundsIn(*this)); }
    bool withinBounds(const Rectangle& rectangle) const;

    // Until a size is set, it is that of the contents.
    double width() const override { return _size ? _size->x : Sprite::width(); }
    double height() const override { return _size ? _size->y : Sprite::height(); }
    void setWidth(double width) override { setSize({width, height()}); }
    void setHeight(double height) override { setSize({width(), height}); }

private:
    void setSize(Point size);
    void update();

    const bool _masked;
    Ref<Sprite> _contents;
    Ref<Shape> _background;
    Color _color = 0;
    double _alpha = 0;
    std::optional<Point> _size;
};
