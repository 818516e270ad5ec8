#include "ui/game/LogoTween.h"

#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

LogoTween::LogoTween(const std::string& layout, double scale) : GameMovieclip(layout), _scale(scale) {}

void LogoTween::created() {
    GameMovieclip::created();
    logo.gotoAndStop(1);
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &LogoTween::onFrame);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &LogoTween::updateScale);
    updateScale();
}

void LogoTween::updateScale() {
    center();
    setScale(Screen::BORDER_SCALE() * _scale);
}

// One frame at a time, however late it comes.
void LogoTween::onFrame() {
    logo.nextFrame();
    if (logo.currentFrame() < logo.totalFrames())
        return;
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &LogoTween::onFrame);
    dispatchEvent(Event::COMPLETE);
}
