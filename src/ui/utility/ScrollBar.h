// The one scroll control. It counts in whole rows: its owner says how many there are and how many can be seen, and
// moves the list itself on every Event::CHANGE. Turned by -90 degrees it serves a list that runs across.
#pragma once

#include "runtime/display/Sprite.h"
#include "runtime/time/Timer.h"

class MouseEvent;

// Sends ScrollbarEvents for the wheel and for swipes.
class ScrollBar : public Sprite {
public:
    static constexpr double DEFAULT_WIDTH = 24;

    explicit ScrollBar(double thumbSize = 1, double trackSize = 1);

    // The rows that can be seen, and all.
    double thumbSize() const { return _thumbSize; }
    void setThumbSize(double rows);
    double trackSize() const { return _trackSize; }
    void setTrackSize(double rows);
    // The last position.
    double size() const;

    // The row at the top, with a fraction while it moves. Writing it is limited to the rows that there are and, unlike
    // all other movement, tells nobody.
    double scrollPosition() const { return _position; }
    void setScrollPosition(double row);
    double targetPosition() const { return _target; }
    bool atTop() const { return _position <= 0; }
    bool atBottom() const { return _position + _thumbSize >= _trackSize; }

    // In no time, it jumps.
    void tweenTo(double row, double seconds = 0.4);
    void stopTween();

    // Where the player may turn the wheel or swipe. A later object takes the place of an earlier one.
    void listenForWheel(DisplayObject* area);
    void listenForSwipe(DisplayObject* area, bool horizontal = false);
    void stopSwipe();

    bool enabled() const { return _enabled; }
    void setEnabled(bool enabled);
    // Whether it comes to rest on whole rows.
    void setRounded(bool rounded) { _rounded = rounded; }

    // Its length, whichever way it lies.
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

    double scroll() const { return _position; }
    void setScroll(double row);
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
    // Which way the last drag or swipe went: below 0 toward the top.
    double _direction = 0;
    bool _enabled = true, _rounded = true, _dragging = false, _hovered = false;
    double _grabbed = 0;

    const Ref<Timer> _repeat;
    int _repeatDirection = 0;

    Weak<DisplayObject> _wheelArea, _swipeArea;
    bool _horizontal = false, _swiping = false, _swipeMoving = false;
    Point _swipePoint;
    double _swipeDifference = 0;
};
