/*
 * Moves a bobber along an arc from the rod to its landing place and draws the line behind it on
 * each frame. onFrame() first advances the flight, then eases the sag towards its target and
 * redraws the line, so the line fits the bobber's new place. The end of the flight is announced on
 * the player.
 */
#include "ui/instance/InstanceFishingBobber.h"

#include "model/assets/ClipAsset.h"
#include "model/bobber/BobberBook.h"
#include "model/fishing/InstanceFishingData.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/grid/Grid.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstancePlayer.h"

namespace {

constexpr double SCALE = 2;
constexpr double SPEED = 0.015, DISTANCE_THRESHOLD = 0.8;
constexpr double SLOPE_GAIN = 0.015;
constexpr Color LINE_COLOR = 0xB5C1CA;

// On a curve with one control point.
Point curve(Point from, Point control, Point to, double share) {
    // The weights add up to 1: a share of 0 gives `from`, 1 gives `to`, and 0.5 mixes the three
    // points as 0.25, 0.5 and 0.25.
    const double rest = 1 - share, a = rest * rest, b = 2 * rest * share, c = share * share;
    return {a * from.x + b * control.x + c * to.x, a * from.y + b * control.y + c * to.y};
}

}  // namespace

// A longer cast takes more frames: at distance 10 the speed is 0.015 + 0.08 = 0.095, so 11 frames.
// Distances below 1 count as 1, which avoids a division by zero.
InstanceFishingBobber::InstanceFishingBobber(InstancePlayer& player, Point landing, bool flies)
    : GridFigure({.grid = player.grid(), .clickable = false, .layout = "instance/InstanceFishingBobber"}),
      _player(player),
      _start(player.getRodPosition()),
      _landing(landing),
      _speed(SPEED + DISTANCE_THRESHOLD / std::max(1, player.fishingData()->distance)),
      _flown(flies ? 0 : 1),
      _line(make<Shape>()) {}

void InstanceFishingBobber::created() {
    GridFigure::created();
    addChild(_line);
    const Ref<BobberRef>& bobber = _player.fishingData()->bobberRef;
    if (bobber && bobber->displayRef)
        setAsset(bobber->displayRef->getAsset(true, SCALE));
    // A bobber that has already landed never enters fly(), so it sends no BOBBER_COMPLETE.
    const Point place = _flown < 1 ? _start : _landing;
    setPosition(place.x, place.y);
    if (_flown < 1)
        playAnimation(ClipAsset::ANIMATION_WALK);
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &InstanceFishingBobber::onFrame);
}

void InstanceFishingBobber::onFrame() {
    if (_flown < 1)
        fly();
    const double step = SLOPE_GAIN * _slopeSpeed;
    // Moves at most one step and stops exactly at the target: at speed 4 the step is 0.06, so
    // going from 1 to 0.5 takes 9 frames. The speed must not be negative, or the bounds would be
    // reversed.
    _slope = std::clamp(_slopeTarget, _slope - step, _slope + step);
    drawLine();
}

void InstanceFishingBobber::fly() {
    _flown = std::min(1.0, _flown + _speed);
    const Point place = curve(_start, {_landing.x / 1.5, _start.y * 1.25}, _landing, _flown);
    setPosition(place.x, place.y);
    if (_flown < 1)
        return;
    playAnimation(ClipAsset::ANIMATION_HIT, false);
    _player.dispatchEvent(InstancePlayer::BOBBER_COMPLETE);
}

// In pixels of the art, like everything around it.
void InstanceFishingBobber::drawLine() {
    constexpr double PIXEL = Instance::OBJECT_SCALE;
    const Point rod = _player.getRodPosition(), start{rod.x - x(), rod.y - y()};
    // The line's coordinates start at the bobber. A slope of 1 puts the control point there too,
    // which makes the line straight; 0.5 puts it halfway to the figure's origin.
    const Point control{x() * _slope - x(), y() * _slope - y()};
    // One is added so that the division below never meets zero.
    const int steps = int((Util::getDistance(start, control) + Util::getDistance(control, {})) / PIXEL) + 1;
    _line->clear();
    // NAN differs from every number, so the first square is always drawn; after that, repeats of
    // the same square are skipped.
    Point last{NAN, NAN};
    for (int step = 0; step <= steps; ++step) {
        const Point point = curve(start, control, {}, double(step) / steps);
        const Point corner{std::floor(point.x / PIXEL) * PIXEL, std::floor(point.y / PIXEL) * PIXEL};
        if (corner != std::exchange(last, corner))
            _line->fillRectangle({corner.x, corner.y, PIXEL, PIXEL}, LINE_COLOR);
    }
}

void InstanceFishingBobber::setSlopeTarget(double slope, double speed, bool tween) {
    _slopeTarget = slope;
    _slopeSpeed = speed;
    if (!tween)
        _slope = slope;
}

void InstanceFishingBobber::showBite() {
    if (asset() && asset()->loaded())
        Util::shake(asset().get());
    setExclamation(true);
}
