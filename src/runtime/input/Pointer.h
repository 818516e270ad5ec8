// Turns what the host reports of mouse and finger into events for the objects on the stage.
#pragma once

#include "runtime/display/Geometry.h"
#include "runtime/display/Sprite.h"

class Button;
class Stage;

class Pointer : public Object {
public:
    // Within how many milliseconds a second press at the same spot belongs to the first.
    static constexpr int DOUBLE_PRESS = 400;

    explicit Pointer(Stage* stage);

    // All points are in device pixels. Of several moves between two frames the host need only report the last.
    void move(Point point);
    void press(Point point, bool control = false);
    void release(Point point, bool control = false);
    void rightClick(Point point);
    void wheel(Point point, int notches, bool control = false);
    // The mouse has left the window, or the finger the screen: nothing lies under the pointer until it is back.
    void leave() { _present = false; }

    // Works out once a frame what lies under the pointer, and sends OVER and OUT. An object that has left the stage or
    // become invisible gets its OUT then.
    void updateHover();

    // Whether what was hovered last asks for a hand instead of an arrow.
    bool handCursor() const;

    // Whether a press there would be the second half of a double press. If something else has come to the place of what
    // was clicked, that half reaches nothing: nobody has aimed at it.
    bool pressesAgain(Point point) const;

    Point position() const { return _position; }
    // The object that a press at this point would reach: the innermost one that takes input.
    DisplayObject* target(Point point) const;

private:
    // Records the pointer's position, and returns the target there.
    DisplayObject* come(Point point);
    void updateButton(DisplayObject* target);
    bool isMeantAgain(DisplayObject* target) const;

    // What was clicked last, and where a press would mean it again.
    struct Click {
        Weak<DisplayObject> object;
        std::string name;
        Rectangle area;
        std::int64_t time = 0;
    };

    Stage* _stage;
    Point _position;
    Click _click;
    Weak<DisplayObject> _pressed;
    Weak<Button> _button;
    std::vector<Ref<DisplayObject>> _hovered;
    // Nothing is hovered before the first pointer event.
    bool _present = false, _down = false;
};
