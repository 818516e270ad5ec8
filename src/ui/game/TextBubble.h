// A speech bubble with an arrow that points at its target. It positions itself when it is first added to the stage, and
// stays within the screen.
#pragma once

#include <string>

#include "runtime/text/TextField.h"
#include "ui/game/GameSprite.h"

class TextBubble : public GameSprite {
public:
    // The side of the bubble that has the arrow. Without an arrow the bubble covers its target.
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

    // `text` is HTML, wrapped at the given width. The arrow is `offset` away from the middle of its side.
    TextBubble(const std::string& text, ArrowPosition arrowPosition, const Target& target, double offset, double width,
               const std::string& layout = "game/TextBubble");

protected:
    virtual void place();
    // The visible arrow, or null.
    DisplayObject* arrow() const;
    // Moves the bubble; the arrow slides along its side to keep pointing at the target.
    void shift(Point by);
    void keepOnScreen();
    // Where the arrow points, as a unit vector.
    Point direction() const;

private:
    // Fits the frame to the text and returns half its size.
    Point fitFrame();
    Point anchor() const;

    const ArrowPosition _arrowPosition;
    const Target _target;
    const double _offset;

    DisplayObject& border = part<DisplayObject>("border");
    TextField& displayTxt = part<TextField>("displayTxt");
};
