/*
 * Offers the actions for a slot and passes itself to the tile as the parent of the list that
 * follows.
 */
#include "ui/rune/RuneOptionsWindow.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/rune/Runes.h"
#include "ui/display/DisplayColor.h"
#include "ui/rune/RuneTile.h"

RuneOptionsWindow::RuneOptionsWindow(RuneTile& slotTile) {
    // Each option copies this reference, which keeps the tile alive for as long as an option may
    // call it.
    const Ref<RuneTile> tile(&slotTile);
    // Switching and exchanging draw on the same runes, so both are disabled together.
    const bool changeable = !me().runes()->getChangeableRunes(tile->slot).empty();
    addOption(lang::UI_INSERT(), [=, this] { tile->showUsableRunes(this); });
    Util::setObjectEnabled(&addOption(lang::UI_SWITCH(), [=, this] { tile->showChangeableRunes(this); }), changeable);
    Util::setObjectEnabled(&addOption(lang::UI_EXCHANGE(), [=, this] { tile->showExchangeableRunes(this); }),
                           changeable);
}
