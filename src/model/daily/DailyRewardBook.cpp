/*
 * Fills the table of login gifts anew, with each row filed under its own day number, not its
 * place.
 */
#include "model/daily/DailyRewardBook.h"

DailyRewardRef::DailyRewardRef(int day, const XMLReader& row) : day(day), items(row.list<ItemData>("items/item")) {
    std::erase_if(items, [](const ItemData& item) { return !item.itemRef; });
}

void DailyRewardBook::init(const XMLReader& document) {
    _rows.clear();
    for (const XMLReader& row : document.children("daily"))
        _rows.put(row["day"].integer(), row);
}
