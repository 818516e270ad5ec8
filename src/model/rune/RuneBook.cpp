/*
 * Reads the runes and gathers their ranks from the same rows, to install them together at the end.
 */
#include "model/rune/RuneBook.h"

void RuneBook::init(const XMLReader& document) {
    ItemRanks ranks;
    _rows.read(document.children("rune"), [&ranks](const XMLReader& rune) { ranks.add(rune); });
    ranks.install(ItemRef::ITEM_TYPE_RUNE);
}
