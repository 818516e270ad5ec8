/*
 * Lets the player pick a casting distance by timing. The distance swings between the shortest and
 * the longest cast, a step per frame, and the bar and the number follow it. The cast button stops
 * the swing and hands the rounded distance to the controller.
 */
#include "ui/fishing/InstanceFishingCastingScreen.h"

#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/fishing/InstanceFishingInterface.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/FillBar.h"

// The maximum is raised to the minimum if it is lower, so the range that onFrame clamps to is
// never reversed.
InstanceFishingCastingScreen::InstanceFishingCastingScreen(InstanceFishingInterface& controller, int distanceMax)
    : InstanceFishingScreen(controller,
                            {"fishing/InstanceFishingCastingScreen", "castBtn", Tutorial::FISHING_CASTING, 180}),
      _distanceMin(VariableBook::fishingDistanceMin()),
      _distanceMax(std::max(_distanceMin, distanceMax)),
      _distance(_distanceMin) {
    showText("minTxt", Util::numberFormat(_distanceMin));
    showText("maxTxt", Util::numberFormat(_distanceMax));
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &InstanceFishingCastingScreen::onFrame);
    InstanceFishingCastingScreen::update();
}

// From 0 to 1: between 20 and 120, a distance of 70 gives 0.5. Equal ends give 1, which avoids a
// division by 0.
double InstanceFishingCastingScreen::share() const {
    return _distanceMax > _distanceMin ? (_distance - _distanceMin) / (double(_distanceMax) - _distanceMin) : 1;
}

int InstanceFishingCastingScreen::distance() const {
    return int(std::floor(_distance + 0.5));
}

// Slow at the short end and fast at the long one, in percent of the longest cast per frame.
void InstanceFishingCastingScreen::onFrame(const GameEvent& event) {
    constexpr double GAIN = 0.25, GROWTH = 10;
    // With a longest cast of 200 and a frameDelta of 1, the step is 0.5 at the short end and 10.5
    // halfway.
    const double gain = (GAIN + share() * GROWTH) * _distanceMax / 100 * event.frameDelta;
    _distance = std::clamp<double>(_distance + (_increase ? gain : -gain), _distanceMin, _distanceMax);
    // The clamp yields the exact limits, so comparing for equality is enough to turn round.
    if (_distance == _distanceMin || _distance == _distanceMax)
        _increase = _distance == _distanceMin;
    update();
}

void InstanceFishingCastingScreen::update() {
    fillBar(part<Clip>("colorBar"), share());
    showText("distanceTxt", Util::numberFormat(distance()));
}

void InstanceFishingCastingScreen::act() {
    // Stopped first, so the distance cannot move on after the press.
    Screen::DISPATCHER().off(GameEvent::FRAME_UPDATE, this);
    setReady(false);
    controller.doFishingCast(distance());
}
