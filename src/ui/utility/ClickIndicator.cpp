/*
 * Shows a ripple that ignores the mouse, so that it does not take the presses meant for what it
 * points at. Once created it starts the clip and, unless it loops, checks on each frame update
 * whether the last frame is reached and then leaves its parent.
 */
#include "ui/utility/ClickIndicator.h"

#include "model/audio/AudioManager.h"
#include "model/sound/SoundRef.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

ClickIndicator::ClickIndicator(Point place, bool loop, bool sound) : Sprite("utility/ClickIndicator"), _loop(loop) {
    setPosition(place.x, place.y);
    setMouseEnabled(false);
    setMouseChildren(false);
    if (sound)
        AudioManager::playSoundLink(SoundRef::CLICK_INDICATOR);
}

void ClickIndicator::created() {
    Sprite::created();
    ripple.gotoAndPlay(1);
    if (!_loop)
        Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &ClickIndicator::onFrame);
}

void ClickIndicator::onFrame() {
    if (ripple.currentFrame() == ripple.totalFrames())
        removeFromParent();
}
