// Turns what the host reports of mouse and finger into events for the objects on the stage.
#pragma once

#include "runtime/display/Geometry.h"
#include "runtime/display/Sprite.h"

class Stage;

class Pointer : public Object {
public:
    explicit Pointer(Stage* stage);

    // All points are in pixels of the device.
    void move(Point point);
    void press(Point point, bool control = false);
    void release(Point point, bool control = false);
    void rightClick(Point point);
    void wheel(Point point, int notches, bool control = false);

    // Works out once a frame what lies under the pointer, and sends OVER and OUT. An object that has left the stage or
    // become invisible gets its OUT then.
    void updateHover();

    Point position() const { return _position; }
    // The object that a press at this point would reach: the innermost one that takes input.
    DisplayObject* target(Point point) const;

private:
    Stage* _stage;
    Point _position;
    Weak<DisplayObject> _pressed;
    std::vector<Ref<DisplayObject>> _hovered;
    bool _down = false;
};
