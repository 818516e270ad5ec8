// A framed text beside what it speaks of, with an arrow to it. It finds its place when it first comes onto the stage,
// and keeps to the screen.
#pragma once

#include <string>

#include "runtime/text/TextField.h"
#include "ui/game/GameSprite.h"

class TextBubble : public GameSprite {
public:
    // The side of the bubble that has the arrow. Without one it lies over its target.
    enum ArrowPosition {
        ARROW_POSITION_NONE,
        ARROW_POSITION_LEFT,
        ARROW_POSITION_RIGHT,
        ARROW_POSITION_UP,
        ARROW_POSITION_DOWN
    };

    // An object, or a point in the coordinates of the bubble's parent.
    struct Target {
        Target(DisplayObject* object) : object(object) {}
        Target(Point point) : point(point) {}

        Weak<DisplayObject> object;
        Point point;
    };

    // The text is HTML, in lines of this width. The arrow stands `offset` from the middle of its side.
    TextBubble(const std::string& text, ArrowPosition arrowPosition, const Target& target, double offset, double width,
               const std::string& layout = "game/TextBubble");

protected:
    virtual void place();
    // The one that is shown, or nothing.
    DisplayObject* arrow() const;
    // The arrow slides along its side, so that it points on as far as it can.
    void shift(Point way);
    void keepOnScreen();
    // Where the arrow points, as a unit vector.
    Point direction() const;

private:
    // Half its size.
    Point fitFrame();
    Point anchor(Point direction) const;

    const ArrowPosition _arrowPosition;
    const Target _target;
    const double _offset;

    DisplayObject& border = part<DisplayObject>("border");
    TextField& displayTxt = part<TextField>("displayTxt");
};
