// The base of everything that can be shown: a place in the tree, a look, and bounds.
#pragma once

#include <optional>
#include <string>

#include "runtime/base/EventDispatcher.h"
#include "runtime/display/Color.h"
#include "runtime/display/Geometry.h"

class Painter;
class Sprite;
class Stage;

class DisplayObject : public EventDispatcher {
public:
    DisplayObject();
    ~DisplayObject() override;

    const std::string& name() const { return _name; }
    void setName(const std::string& name) { _name = name; }

    double x() const { return _x; }
    double y() const { return _y; }
    virtual void setX(double x);
    virtual void setY(double y);
    void setPosition(double x, double y);
    double scaleX() const { return _scaleX; }
    double scaleY() const { return _scaleY; }
    void setScaleX(double scale);
    void setScaleY(double scale);
    void setScale(double scale);
    // In degrees, clockwise.
    double rotation() const { return _rotation; }
    void setRotation(double degrees);

    // The extent in the parent's coordinates. Writing them acts by scale, on text fields and stretching art by box.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    double alpha() const { return _alpha; }
    virtual void setAlpha(double alpha) { _alpha = alpha; }
    bool visible() const { return _visible; }
    virtual void setVisible(bool visible) { _visible = visible; }

    // Two slots, so that neither undoes the other: a filter (grey, dye) and after it a colour (hover, darkening).
    const ColorMatrix& filter() const { return _filter; }
    void setFilter(const ColorMatrix& filter) { _filter = filter; }
    const ColorMatrix& color() const { return _color; }
    void setColor(const ColorMatrix& color) { _color = color; }

    // Whether the object itself takes pointer input.
    bool mouseEnabled() const { return _mouseEnabled; }
    void setMouseEnabled(bool enabled) { _mouseEnabled = enabled; }
    bool handCursor() const { return _handCursor; }
    void setHandCursor(bool hand) { _handCursor = hand; }

    Sprite* parent() const { return _parent; }
    // The stage, or null if the object is not on it.
    Stage* stage() const;
    // The nearest ancestor of a class.
    template <class T>
    T* ancestor() const;
    // Does nothing if there is no parent.
    void removeFromParent();

    // The drawn geometry, in the object's own coordinates or in another's. Transparent drawings and whole text boxes
    // count, invisible descendants do not; whether the object itself is visible makes no difference.
    virtual Rectangle bounds() const = 0;
    Rectangle boundsIn(const DisplayObject& target) const;
    // What lists, grids and placements measure with: the layout's declared box, else the bounds.
    virtual Rectangle box() const { return bounds(); }

    // From own coordinates to the parent's, and to the top of the tree that the object is in.
    const Matrix& matrix() const { return _matrix; }
    Matrix globalMatrix() const;
    Point localToGlobal(Point point) const;
    Point globalToLocal(Point point) const;

    // Whether a point in own coordinates hits the object's own drawing. Ignores children.
    virtual bool hits(Point point) const;
    // Whether the object itself can be the target of a press, and not only its container.
    virtual bool interactive() const { return true; }
    // Returns the innermost object that takes a press at this point in own coordinates, or null. Objects without
    // pointer input are skipped.
    virtual DisplayObject* targetAt(Point point) { return _mouseEnabled && hits(point) ? this : nullptr; }
    // Converts a point from the parent's coordinates; empty if the scale is 0.
    std::optional<Point> parentToLocal(Point point) const;

    // The object's position in the layout, saved by effects that move it temporarily.
    std::optional<Point> layoutPosition;

    // Draws the object with its place, colour and opacity already set on the painter.
    virtual void draw(Painter& painter) const = 0;

protected:
    // Called when the object has come onto the stage or has left it, before the event is sent.
    virtual void stageChanged(bool) {}
    EventDispatcher* eventParent() const override;
    // Whether the object has a pointer listener. Plain drawings are targets only if they have one.
    bool hasPointerListener() const;

private:
    friend class Sprite;

    virtual Stage* asStage() { return nullptr; }
    // Sends the added or removed event to the object and its descendants, if their stage state has changed.
    void announceStage();
    virtual void announceBelow() {}
    void updateMatrix();
    // Whether the object is rotated by a quarter turn, which swaps width and height.
    bool turned() const;

    std::string _name;
    Sprite* _parent = nullptr;
    double _x = 0, _y = 0, _scaleX = 1, _scaleY = 1, _rotation = 0, _alpha = 1;
    ColorMatrix _filter, _color;
    bool _visible = true, _mouseEnabled = true, _handCursor = false;
    // The stage state that was last announced.
    bool _shown = false;
    Matrix _matrix;
};
