/*
 * Connects an item's tooltip to the pointer or to taps. With a mouse, two listeners show and hide
 * it. On phones, a tap exchanges the sprite's own CLICK listener for one on the stage, and
 * closeAfterTap() exchanges them back. All paths show the same _subject, which the setters fill.
 */
#include "ui/game/GameItemSprite.h"

#include "model/audio/AudioManager.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "runtime/display/Button.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"
#include "ui/item/ItemTooltip.h"
#include "ui/tutorial/Tutorial.h"

void GameItemSprite::setItemTooltip(const Ref<ItemRef>& itemRef, const ItemTooltipOptions& options) {
    // Replaces only the options. The cosmetic, the owner and the equipment set earlier stay.
    static_cast<ItemTooltipOptions&>(_subject) = options;
    _subject.itemRef = itemRef;
    _subject.listener = this;
    if (!_subject.target)
        _subject.target = this;
    // The sprite may already show another item, so the old listeners go first. With a null item
    // none come back.
    removeEventListener(MouseEvent::OVER, this, &GameItemSprite::showTooltip);
    removeEventListener(MouseEvent::OUT, this, &GameItemSprite::hideTooltip);
    removeEventListener(MouseEvent::CLICK, this, &GameItemSprite::onTap);
    if (!itemRef)
        return;
    if (AppInfo::isMobile()) {
        addEventListener(MouseEvent::CLICK, this, &GameItemSprite::onTap);
    } else {
        addEventListener(MouseEvent::OVER, this, &GameItemSprite::showTooltip);
        addEventListener(MouseEvent::OUT, this, &GameItemSprite::hideTooltip);
    }
}

void GameItemSprite::showTooltip() {
    showItemTooltip(_subject);
}

void GameItemSprite::hideTooltip() {
    hideItemTooltip();
}

void GameItemSprite::onTap() {
    // The guide puts a lifted tile back right after this tap, which is no reason to close the tooltip.
    if (!Tutorial::hasPopup())
        addEventListener(Event::REMOVED_FROM_STAGE, this, &GameItemSprite::closeAfterTap);
    showTooltip();
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    removeEventListener(MouseEvent::CLICK, this, &GameItemSprite::onTap);
    // The DOWN of this tap came before its CLICK, so the listener first hears the next press.
    Screen::STAGE().addEventListener(MouseEvent::DOWN, this, &GameItemSprite::onPressAnywhere);
}

// The tooltip's own buttons can be used, and the tutorial.
void GameItemSprite::onPressAnywhere(const MouseEvent& event) {
    const auto* pressed = static_cast<const DisplayObject*>(event.target());
    const auto isOn = [pressed](int layer) { return Util::isWithin(pressed, &Screen::CONTAINER().getLayer(layer)); };
    // In the tooltip's layer only a Button keeps the tooltip open. A press on its text closes it.
    if (!Tutorial::hasPopup() && !isOn(GameContainer::LAYER_TUTORIAL) &&
        !(isOn(GameContainer::LAYER_TOOLTIP) && dynamic_cast<const Button*>(pressed)))
        closeAfterTap();
}

void GameItemSprite::closeAfterTap() {
    hideTooltip();
    removeEventListener(Event::REMOVED_FROM_STAGE, this, &GameItemSprite::closeAfterTap);
    Screen::STAGE().removeEventListener(MouseEvent::DOWN, this, &GameItemSprite::onPressAnywhere);
    // The item may have been cleared while the tooltip was open; then the sprite stays without a
    // tap listener.
    if (itemRef())
        addEventListener(MouseEvent::CLICK, this, &GameItemSprite::onTap);
}
