/*
 * Places one tile for each slot and, for the player's own runes, brings the tiles up to date when
 * the character's runes change.
 */
#include "ui/rune/RunesWindow.h"

#include "model/character/Character.h"
#include "ui/rune/RuneTile.h"

RunesWindow::RunesWindow(const Ref<Runes>& runes, bool changeable) : GameSpriteWindow("rune/RunesWindow") {
    showText("nameTxt", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_RUNE));
    for (int slot = 0; slot < Runes::SLOTS; ++slot)
        _tiles.push_back(
            &place("slot" + std::to_string(slot), make<RuneTile>(slot, runes->getRuneSlot(slot), changeable)));
    // The handler reads the player's own runes, so listening while another player's are shown
    // would draw the wrong ones.
    if (changeable)
        me().addEventListener(CharacterEvent::RUNES_CHANGE, this, &RunesWindow::onRunesChange);
    listenForClose();
}

void RunesWindow::onRunesChange() {
    for (RuneTile* tile : _tiles) {
        const Ref<RuneRef> rune = me().runes()->getRuneSlot(tile->slot);
        // Only a slot whose rune differs is redrawn and animated: after a change in slot 3 the
        // other six stay still.
        if (tile->itemRef() == rune)
            continue;
        tile->setRune(rune);
        tile->animate();
    }
}
