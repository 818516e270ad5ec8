#include "model/rune/RuneBook.h"

void RuneBook::init(const XMLReader& document) {
    ItemRanks::read(ItemRef::ITEM_TYPE_RUNE, document.children("rune"));
    Book::init(document);
}
