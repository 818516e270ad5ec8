// The viewport of a list: its contents are seen and pressed only within its rectangle.
#pragma once

#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"

class Panel : public Sprite {
public:
    // Without a mask the contents show everywhere.
    explicit Panel(bool mask = true);

    // What scrolls.
    Sprite& contents() const { return *_contents; }
    void setContents(const Ref<Sprite>& contents);
    void add(DisplayObject* child) { _contents->addChild(child); }
    // Nothing for what the panel does not hold.
    void remove(DisplayObject* child);
    // Takes everything out, and puts the contents back to where they began.
    void clear();

    // Fills the rectangle, also whenever its size changes. Invisible as it is at first, the background still takes the
    // wheel and the presses between the tiles.
    void addBG(Color color = 0, double alpha = 0);

    // Whether any of an object, or of a rectangle in the panel's coordinates, can be seen. Touching the edge is not
    // enough.
    bool withinBounds(const DisplayObject& object) const { return withinBounds(object.boundsIn(*this)); }
    bool withinBounds(const Rectangle& rectangle) const;

    // Before it is told a size, it is as large as what it holds.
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
