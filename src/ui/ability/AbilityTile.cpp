/*
 * Draws an ability as a battle button and turns a click into Event::SELECT. The clickable state
 * lives only in the sprite's mouse flag: setClickable writes it and clickable() reads it back.
 * setKey depends on that flag, so setClickable ends by calling it.
 */
#include "ui/ability/AbilityTile.h"

#include "model/audio/AudioManager.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "ui/ability/AbilityArt.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/NestedClips.h"

AbilityTile::AbilityTile(const Ref<AbilityRef>& ability, int power, double bonus, int index, const std::string& key)
    : GameTextSprite("ability/AbilityTile", {.text = ability->getTooltipText(power, bonus),
                                             .arrowPosition = TextTooltip::ARROW_POSITION_DOWN}),
      abilityRef(ability),
      _index(index),
      _key(key) {
    showAbilityIcon(icon, *ability);
    showAbilityCost(meterNotches, *ability);
    showAbilityCost(meterOverlay, *ability);
    setHandCursor(true);
    // The parts take no mouse events of their own, so a click anywhere lands on the tile.
    setMouseChildren(false);
    lightUp(*this, 0.15);
    addEventListener(MouseEvent::CLICK, this, &AbilityTile::onClick);
    setClickable();
}

void AbilityTile::setClickable(bool clickable) {
    setMouseEnabled(clickable);
    meterOverlay.setVisible(clickable);
    shimmer.setVisible(clickable);
    if (clickable) {
        Util::playChildren(&meterOverlay);
        // Staggers the shimmer along the row: index 0 starts at frame 1, index 3 at frame 13.
        shimmer.gotoAndPlay(1 + 4 * _index);
    } else {
        Util::stopChildren(&meterOverlay);
        shimmer.gotoAndStop(1);
    }
    border.gotoAndStop(clickable ? "ready" : "wait");
    icon.setAlpha(clickable ? 1 : 0.5);
    for (DisplayObject* glowing : std::initializer_list<DisplayObject*>{&icon, &border, &meterNotches})
        clickable ? Util::glow(glowing, 0.1) : Util::disableGlow(glowing);
    Util::adjustBrightness(&meterNotches, clickable ? 0 : -0.4);
    // The hint's visibility depends on the flag set above, so the stored key is shown again.
    setKey(_key);
}

// As a filter, so that the hover light does not take the tint away.
void AbilityTile::setDisabled(bool disabled) {
    ColorMatrix tint;
    if (disabled) {
        // Halves the colours, then adds 128 to red: a red of 100 becomes 178, a green of 100
        // becomes 50.
        tint = ColorMatrix::scaled(0.5f, 0.5f, 0.5f);
        tint.rows[0][3] = 128;
    }
    // Also runs when not disabled, so the untouched matrix replaces an earlier tint.
    setFilter(tint);
}

void AbilityTile::setKey(const std::string& key) {
    _key = key;
    showText("keyTxt", key);
    for (const char* hint : {"keyTxt", "keyBG"})
        showPart(hint, !key.empty() && clickable());
}

// A long press on a phone only asks for the tooltip.
void AbilityTile::onClick() {
    if (AppInfo::isMobile() && active())
        return;
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    dispatchEvent(Event::SELECT);
}
