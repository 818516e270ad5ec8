/*
 * Keeps the knob's place as a share of the track and derives the value from it on demand. The
 * constructor, drags and clicks all go through placeHandle(), which updates the knob, the fill and
 * the number together and sends Event::CHANGE. A drag listens on the stage, so it goes on when the
 * pointer leaves the knob.
 */
#include "ui/utility/Slider.h"

#include <algorithm>

#include "model/audio/AudioManager.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Numbers.h"
#include "runtime/display/Stage.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"

Slider::Slider(const std::string& name, double lowVal, double highVal, double startVal)
    : GameSprite("utility/Slider"),
      _lowVal(lowVal),
      _highVal(highVal) {
    nameTxt.setText(name);
    Util::resizeText(nameTxt);
    nameTxt.setMouseEnabled(false);
    valueTxt.setMouseEnabled(false);
    slider.setHandCursor(true);
    lightUp(slider);
    slider.addEventListener(MouseEvent::DOWN, this, &Slider::onHandleDown);
    addEventListener(MouseEvent::CLICK, this, &Slider::onClick);
    // Equal bounds would divide by zero. With bounds of 100 and 0, a start of 25 gives a share of
    // 0.75.
    const double share = lowVal == highVal ? 0 : (startVal - lowVal) / (highVal - lowVal);
    placeHandle(track.x() + share * track.width());
}

double Slider::currentValue() const {
    return Util::roundedValue(_lowVal + (_highVal - _lowVal) * _percent);
}

void Slider::placeHandle(double position) {
    _percent = std::clamp((position - track.x()) / track.width(), 0.0, 1.0);
    // Only the drawn knob is rounded to a pixel; `_percent` stays exact.
    slider.setX(roundHalfUp(track.x() + _percent * track.width()));
    fill.setWidth(slider.x() - fill.x());
    valueTxt.setText(Util::numberFormat(roundHalfUp(currentValue())));
    dispatchEvent(Event::CHANGE);
}

void Slider::onHandleDown(const MouseEvent& event) {
    _grabbed = globalToLocal(event.stagePoint).x - slider.x();
    Screen::STAGE().addEventListener(MouseEvent::MOVE, this, &Slider::onMove);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &Slider::onRelease);
}

void Slider::onMove(const MouseEvent& event) {
    placeHandle(globalToLocal(event.stagePoint).x - _grabbed);
}

void Slider::onRelease() {
    Screen::STAGE().removeEventListener(MouseEvent::MOVE, this, &Slider::onMove);
    Screen::STAGE().removeEventListener(MouseEvent::UP, this, &Slider::onRelease);
}

void Slider::onClick(const MouseEvent& event) {
    if (disabled())
        return;
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    // Releasing the knob can count as a click too, and must not centre it on the pointer.
    if (event.target() != &slider)
        placeHandle(globalToLocal(event.stagePoint).x);
}

void Slider::disable(bool changeMouse) {
    // Ends a running drag, whose stage listeners would otherwise go on moving the knob.
    onRelease();
    GameSprite::disable(changeMouse);
}
