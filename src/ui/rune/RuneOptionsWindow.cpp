#include "ui/rune/RuneOptionsWindow.h"

#include "model/character/Character.h"
#include "model/language/TextKey.h"
#include "model/rune/Runes.h"
#include "ui/display/DisplayColor.h"
#include "ui/rune/RuneTile.h"

RuneOptionsWindow::RuneOptionsWindow(RuneTile& slotTile) {
    const Ref<RuneTile> tile(&slotTile);
    const bool changeable = !me().runes()->getChangeableRunes(tile->slot).empty();
    addOption("ui_insert"_text(), [=, this] { tile->showUsableRunes(this); });
    Util::setObjectEnabled(&addOption("ui_switch"_text(), [=, this] { tile->showChangeableRunes(this); }), changeable);
    Util::setObjectEnabled(&addOption("ui_exchange"_text(), [=, this] { tile->showExchangeableRunes(this); }),
                           changeable);
}
