/*
 * Turns the mouse events of a whole tile into a highlight and a single SELECT event. Silence
 * affects only the click sound, as SELECT is sent either way.
 */
#include "ui/game/ClickTile.h"

#include "model/audio/AudioManager.h"
#include "model/sound/SoundRef.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/DisplayColor.h"

ClickTile::ClickTile(const std::string& layout, double brightness)
    : GameSpriteContainer(layout),
      _brightness(brightness) {
    setHandCursor(true);
    // Makes the tile itself the target, wherever on its contents the pointer is.
    setMouseChildren(false);
    addEventListener(MouseEvent::OVER, this, &ClickTile::onOver);
    addEventListener(MouseEvent::OUT, this, &ClickTile::onOut);
    addEventListener(MouseEvent::CLICK, this, &ClickTile::onClick);
}

void ClickTile::onOver() {
    Util::adjustBrightness(&lit(), _brightness);
}

void ClickTile::onOut() {
    Util::adjustBrightness(&lit(), 0);
}

void ClickTile::onClick() {
    if (!silent())
        AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    dispatchEvent(Event::SELECT);
}
