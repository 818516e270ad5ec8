/*
 * Turns button presses, thumb drags, track clicks, wheel turns and swipes into a scroll position
 * counted in rows. `_position` is where the list is now and `_target` is where it is bound for, so
 * that quick inputs add up instead of starting again from a half-finished movement. Apart from
 * setScrollPosition(), movement goes through scrollTo(), which places the thumb and sends
 * Event::CHANGE. Drags and swipes end in settle(), which brings a fractional position to a whole
 * row. The stage is listened to only while a press lasts, since the pointer may leave the bar.
 */
#include "ui/utility/ScrollBar.h"

#include <algorithm>
#include <cmath>

#include "events/utility/ScrollbarEvent.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/time/PropertyTween.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/Screen.h"
#include "ui/utility/Panel.h"

namespace {

// What each button takes of the length, and the shortest thumb.
constexpr double INSET = ScrollBar::DEFAULT_WIDTH;

// A held button repeats, faster each time, in milliseconds.
constexpr double FIRST_DELAY = 250, SHORT_DELAY = 100, DELAY_FACTOR = 0.8;

// In pixels: what makes a press a swipe, and how fast it must end to fling the list on by a row.
constexpr double SWIPE_THRESHOLD = 12, FLING_PIXELS = 7;

constexpr double ALPHA_DISABLED = 0.2, BRIGHTNESS = 30.0 / 255;

}  // namespace

ScrollBar::ScrollBar(double thumbSize, double trackSize)
    : Sprite("utility/ScrollBar"),
      _repeat(make<Timer>(FIRST_DELAY)) {
    _repeat->addEventListener(Timer::TIMER, this, &ScrollBar::onRepeat);
    upBtn.addEventListener(MouseEvent::DOWN, this, &ScrollBar::onUpButton);
    downBtn.addEventListener(MouseEvent::DOWN, this, &ScrollBar::onDownButton);
    thumb.addEventListener(MouseEvent::DOWN, this, &ScrollBar::onThumbDown);
    thumb.addEventListener(MouseEvent::OVER, this, &ScrollBar::onThumbOver);
    thumb.addEventListener(MouseEvent::OUT, this, &ScrollBar::onThumbOut);
    track.addEventListener(MouseEvent::CLICK, this, &ScrollBar::onTrackClick);
    // The length comes from the layout and must be known before the two sizes are set, because
    // each setter calls resize(), which lays the parts out by it.
    _length = downBtn.y() + downBtn.height();
    setThumbSize(thumbSize);
    setTrackSize(trackSize);
}

// ---- sizes ----

double ScrollBar::size() const {
    // Zero when all rows fit, so that clamping to 0..size() never gets an upper bound below the
    // lower one.
    return std::max(0.0, _trackSize - _thumbSize);
}

void ScrollBar::setThumbSize(double rows) {
    // NaN fails the comparison too and becomes 1, so resize() has a usable number of rows.
    _thumbSize = rows > 0 ? rows : 1;
    resize();
}

void ScrollBar::setTrackSize(double rows) {
    _trackSize = std::isnan(rows) ? 0 : rows;
    resize();
}

void ScrollBar::setHeight(double length) {
    _length = length;
    resize();
}

void ScrollBar::setEnabled(bool enabled) {
    _enabled = enabled;
    updateMovable();
}

void ScrollBar::resize() {
    // With a length of 248 the track gets 200. If 5 of 20 rows are visible, the thumb takes a
    // quarter of that, 50; for 5 of 100 rows it would be 10, and is raised to INSET.
    const double trackLength = std::max(0.0, _length - 2 * INSET);
    const double share = _trackSize > 0 ? std::min(1.0, _thumbSize / _trackSize) : 1;
    _thumbLength = std::max(INSET, roundHalfUp(share * trackLength));
    track.setHeight(trackLength);
    thumb.setHeight(_thumbLength);
    downBtn.setY(_length - downBtn.height());
    placeThumb();
    updateMovable();
}

// Negative when the bar is shorter than three INSETs, which is why placeThumb() and rowAt() both
// guard against it.
double ScrollBar::freeTrack() const {
    return _length - 2 * INSET - _thumbLength;
}

void ScrollBar::placeThumb() {
    // `_position` can exceed size() after the number of rows has shrunk. Only the thumb is held at
    // the end here; the position itself stays.
    const double share = size() > 0 ? std::clamp(_position / size(), 0.0, 1.0) : 0;
    thumb.setY(INSET + roundHalfUp(share * std::max(0.0, freeTrack())));
}

// The row that is at the top when the thumb lies there.
double ScrollBar::rowAt(double place) const {
    // The inverse of placeThumb(). With 150 free and a size() of 15, a place of 99 gives (99 - 24)
    // / 150 * 15 = 7.5. The result may lie outside the range, so callers clamp it or pass it to
    // tweenTo().
    return freeTrack() > 0 ? (place - INSET) / freeTrack() * size() : 0;
}

void ScrollBar::updateMovable() {
    setAlpha(movable() ? 1 : ALPHA_DISABLED);
    for (DisplayObject* button : {&upBtn, &downBtn, &thumb}) {
        button->setMouseEnabled(movable());
        button->setHandCursor(movable());
    }
    // A change of sizes can end a drag midway; onThumbUp() takes its listeners off the stage.
    if (_dragging && !movable())
        onThumbUp();
    updateLook();
}

void ScrollBar::updateLook() {
    Util::adjustBrightness(&thumb, !movable() ? 0 : _dragging ? -BRIGHTNESS : _hovered ? BRIGHTNESS : 0);
}

// ---- movement ----

void ScrollBar::setScrollPosition(double row) {
    _position = _target = std::clamp(row, 0.0, size());
    placeThumb();
    updateMovable();
}

void ScrollBar::scrollTo(double row) {
    _position = row;
    placeThumb();
    dispatchEvent(Event::CHANGE);
}

void ScrollBar::stopTween() {
    PropertyTween::stop(this);
}

void ScrollBar::tweenTo(double row, double seconds) {
    stopTween();
    _target = std::clamp(row, 0.0, size());
    if (seconds > 0)
        moveTo(_target, seconds);
    else
        scrollTo(_target);
}

void ScrollBar::moveTo(double row, double seconds) {
    stopTween();
    // Each step of the tween writes through scrollTo(), so the owner hears of the fractional
    // positions as well. On arrival settle() moves on only if the row was not a whole one, which
    // ends the chain.
    PropertyTween::number<&ScrollBar::scrollPosition, &ScrollBar::scrollTo>(this, seconds, row,
                                                                            {.complete = [this] { settle(); }});
}

void ScrollBar::settle() {
    // Rounds onward in the direction of movement: from 3.2 it goes to 4 when moving down and to 3
    // when moving up. Without a direction it takes the nearest row.
    _target = _direction > 0 ? std::ceil(_position) : _direction < 0 ? std::floor(_position) : roundHalfUp(_position);
    if (_target != _position)
        moveTo(_target, 0.4);
}

// ---- buttons ----

void ScrollBar::startRepeat(int direction) {
    if (!_enabled)
        return;
    _repeatDirection = direction;
    // The last hold has left a shortened delay in the timer.
    _repeat->setDelay(FIRST_DELAY);
    _repeat->start();
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &ScrollBar::endRepeat);
    // The first step is taken at once, not after the delay.
    onRepeat();
}

void ScrollBar::onRepeat() {
    // Counts from `_target`, because repeats can come faster than the tween of 0.2 seconds and
    // each must still add a row. A step that the clamp cuts short starts no movement.
    const double target = _target + _repeatDirection;
    _target = std::clamp(target, 0.0, size());
    if (target != _target)
        return;
    // The delay goes 200, 160, 128, 102.4 and 81.92, and then stays, being no longer above
    // SHORT_DELAY.
    if (_repeat->delay() > SHORT_DELAY)
        _repeat->setDelay(_repeat->delay() * DELAY_FACTOR);
    moveTo(_target, 0.2);
}

void ScrollBar::endRepeat() {
    _repeat->reset();
    Screen::STAGE().removeEventListener(MouseEvent::UP, this, &ScrollBar::endRepeat);
}

// ---- thumb and track ----

void ScrollBar::onThumbDown(const MouseEvent& event) {
    if (!movable())
        return;
    stopTween();
    _dragging = true;
    _direction = 0;
    // Where on the thumb the press fell; onThumbMove() subtracts it, so that the thumb does not
    // jump to the pointer.
    _grabbed = globalToLocal(event.stagePoint).y - thumb.y();
    Screen::STAGE().addEventListener(MouseEvent::MOVE, this, &ScrollBar::onThumbMove);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &ScrollBar::onThumbUp);
    updateLook();
}

void ScrollBar::onThumbMove(const MouseEvent& event) {
    const double row = std::clamp(rowAt(globalToLocal(event.stagePoint).y - _grabbed), 0.0, size());
    if (row == _position)
        return;
    _direction = row - _position;
    _target = row;
    scrollTo(row);
}

void ScrollBar::onThumbUp() {
    _dragging = false;
    Screen::STAGE().removeEventListener(MouseEvent::MOVE, this, &ScrollBar::onThumbMove);
    Screen::STAGE().removeEventListener(MouseEvent::UP, this, &ScrollBar::onThumbUp);
    updateLook();
    settle();
    // Cleared only now, because settle() rounds by it.
    _direction = 0;
}

void ScrollBar::onThumbOver() {
    _hovered = true;
    updateLook();
}

void ScrollBar::onThumbOut() {
    _hovered = false;
    updateLook();
}

void ScrollBar::onTrackClick(const MouseEvent& event) {
    if (!movable())
        return;
    double row = rowAt(globalToLocal(event.stagePoint).y);
    // More than a page below the target, the clicked row becomes the lower edge of the view
    // instead of its top. With 5 visible rows and a target of 2, a click at row 10 leads to 5, but
    // one at row 6 leads to 6.
    if (row > _target + _thumbSize)
        row -= _thumbSize;
    if (row != _position)
        tweenTo(row);
}

// ---- wheel and swipes ----

void ScrollBar::listenForWheel(DisplayObject* area) {
    if (_wheelArea)
        _wheelArea->removeEventListener(MouseEvent::WHEEL, this, &ScrollBar::onWheel);
    _wheelArea = area;
    if (area)
        area->addEventListener(MouseEvent::WHEEL, this, &ScrollBar::onWheel);
}

void ScrollBar::onWheel(const MouseEvent& event) {
    // A positive delta goes toward the top: 4 moves the target by 2 rows. Turns during a tween add
    // up, as they count from `_target`.
    tweenTo(_target - event.delta / 2);
    dispatchEvent(ScrollbarEvent::TRIGGERED);
}

void ScrollBar::listenForSwipe(DisplayObject* area, bool horizontal) {
    if (_swipeArea)
        _swipeArea->removeEventListener(MouseEvent::DOWN, this, &ScrollBar::onSwipeDown);
    _swipeArea = area;
    _horizontal = horizontal;
    if (area)
        area->addEventListener(MouseEvent::DOWN, this, &ScrollBar::onSwipeDown);
}

void ScrollBar::onSwipeDown(const MouseEvent& event) {
    _swipePoint = _swipeArea->globalToLocal(event.stagePoint);
    _swipeDifference = 0;
    setSwiping(true);
}

void ScrollBar::onSwipeMove(const MouseEvent& event) {
    // The area is held weakly and may have gone during the swipe.
    if (!_swipeArea)
        return stopSwipe();
    const Point point = _swipeArea->globalToLocal(event.stagePoint);
    // The threshold counts only until the swipe has begun. `_swipePoint` is still the pressed
    // point then, so the first movement includes the whole distance.
    if (!_swipeMoving && Util::getDistance(_swipePoint, point) <= SWIPE_THRESHOLD)
        return;
    _swipeMoving = true;
    // The object under the finger must not treat the release as a click.
    if (Panel* panel = dynamic_cast<Panel*>(_swipeArea.get()))
        panel->contents().setMouseChildren(false);
    _swipeDifference = _horizontal ? point.x - _swipePoint.x : point.y - _swipePoint.y;
    _swipePoint = point;
    const double length = _horizontal ? _swipeArea->width() : _swipeArea->height();
    // A finger that crosses the whole area moves the list by one page. In an area 400 high with 8
    // visible rows, 50 pixels upward give -1, and the target rises by one row.
    const double rows = length > 0 ? _swipeDifference * _thumbSize / length : 0;
    _direction = -rows;
    tweenTo(_target - rows, 0);
    dispatchEvent(ScrollbarEvent::SWIPE_BEGIN);
    dispatchEvent(ScrollbarEvent::TRIGGERED);
}

void ScrollBar::onSwipeUp() {
    // Uses the last movement only, and cuts toward zero: -15 pixels give -2, so the list runs on
    // by two rows, while fewer than 7 pixels give no fling.
    const int flung = int(_swipeDifference / FLING_PIXELS);
    // Comes before the fling, because its settle() sets `_target` to the whole row from which the
    // fling counts. The fling's tween then replaces the settling one.
    stopSwipe();
    if (flung != 0)
        tweenTo(_target - flung, 1);
}

void ScrollBar::stopSwipe() {
    // Without a swipe there is nothing to undo, and no SWIPE_END may be sent.
    if (!_swiping)
        return;
    setSwiping(false);
    // Undoes what onSwipeMove() did; otherwise the tiles would stay deaf to presses.
    if (Panel* panel = dynamic_cast<Panel*>(_swipeArea.get()))
        panel->contents().setMouseChildren(true);
    settle();
    dispatchEvent(ScrollbarEvent::SWIPE_END);
}

void ScrollBar::setSwiping(bool swiping) {
    _swiping = swiping;
    _swipeMoving = false;
    Stage& stage = Screen::STAGE();
    if (swiping) {
        stage.addEventListener(MouseEvent::MOVE, this, &ScrollBar::onSwipeMove);
        stage.addEventListener(MouseEvent::UP, this, &ScrollBar::onSwipeUp);
    } else {
        stage.removeEventListener(MouseEvent::MOVE, this, &ScrollBar::onSwipeMove);
        stage.removeEventListener(MouseEvent::UP, this, &ScrollBar::onSwipeUp);
    }
}
