// The scroll bar. It counts in rows: its owner sets the total and the visible number, and moves the list on each
// Event::CHANGE. Rotated by -90 degrees it serves horizontal lists.
#pragma once

#include "runtime/display/Sprite.h"
#include "runtime/time/Timer.h"

class MouseEvent;

// Sends ScrollbarEvents for the wheel and for swipes.
class ScrollBar : public Sprite {
public:
    static constexpr double DEFAULT_WIDTH = 24;

    explicit ScrollBar(double thumbSize = 1, double trackSize = 1);

    // The number of visible rows, and of all rows.
    double thumbSize() const { return _thumbSize; }
    void setThumbSize(double rows);
    double trackSize() const { return _trackSize; }
    void setTrackSize(double rows);
    // The highest scroll position.
    double size() const;

    // The top row, fractional while moving. The setter clamps to the range and, unlike other movement, sends no event.
    double scrollPosition() const { return _position; }
    void setScrollPosition(double row);
    double targetPosition() const { return _target; }
    bool atBottom() const { return _position + _thumbSize >= _trackSize; }

    // With 0 seconds it jumps.
    void tweenTo(double row, double seconds = 0.4);
    void stopTween();

    // Sets the area that takes the wheel or swipes, replacing an earlier one.
    void listenForWheel(DisplayObject* area);
    void listenForSwipe(DisplayObject* area, bool horizontal = false);
    void stopSwipe();

    bool enabled() const { return _enabled; }
    void setEnabled(bool enabled);

    // The bar's length, whatever its rotation.
    double height() const override { return _length; }
    void setHeight(double length) override;

private:
    bool movable() const { return _enabled && _thumbSize < _trackSize; }
    double freeTrack() const;
    double rowAt(double place) const;
    void resize();
    void placeThumb();
    void updateMovable();
    void updateLook();

    // Moves and sends Event::CHANGE. The row may lie beyond the ends.
    void scrollTo(double row);
    void moveTo(double row, double seconds);
    void settle();

    void onUpButton() { startRepeat(-1); }
    void onDownButton() { startRepeat(1); }
    void startRepeat(int direction);
    void onRepeat();
    void endRepeat();

    void onThumbDown(const MouseEvent& event);
    void onThumbMove(const MouseEvent& event);
    void onThumbUp();
    void onThumbOver();
    void onThumbOut();
    void onTrackClick(const MouseEvent& event);

    void onWheel(const MouseEvent& event);
    void onSwipeDown(const MouseEvent& event);
    void onSwipeMove(const MouseEvent& event);
    void onSwipeUp();
    void setSwiping(bool swiping);

    DisplayObject& track = part<DisplayObject>("track");
    DisplayObject& thumb = part<DisplayObject>("thumb");
    DisplayObject& upBtn = part<DisplayObject>("upBtn");
    DisplayObject& downBtn = part<DisplayObject>("downBtn");

    double _thumbSize = 1, _trackSize = 1, _length = 0, _thumbLength = 0;
    double _position = 0, _target = 0;
    // The direction of the last drag or swipe; negative is toward the top.
    double _direction = 0;
    bool _enabled = true, _dragging = false, _hovered = false;
    double _grabbed = 0;

    const Ref<Timer> _repeat;
    int _repeatDirection = 0;

    Weak<DisplayObject> _wheelArea, _swipeArea;
    bool _horizontal = false, _swiping = false, _swipeMoving = false;
    Point _swipePoint;
    double _swipeDifference = 0;
};
