/*
 * Fills the tables of dungeons and of their objects, with an index from link to position beside
 * them.
 */
#include "model/dungeon/DungeonBook.h"

void DungeonBook::init(const XMLReader& document) {
    _treasures.read(document.children("treasure"));
    _shrines.read(document.children("shrine"));
    _lootables.read(document.children("lootable"));
    _merchants.read(document.children("merchant"));
    _ads.read(document.children("ad"));
    _ids.clear();
    _rows.read(document.children("dungeon"), [](const XMLReader& row) {
        // size() - 1 is the position of the row just added. Of two equal links, the first stays.
        if (row["link"].exists())
            _ids.try_emplace(row["link"].text(), size() - 1);
    });
}

Ref<DungeonRef> DungeonBook::lookupLink(std::string_view link) {
    const auto found = _ids.find(std::string(link));
    return found == _ids.end() ? nullptr : lookup(found->second);
}
