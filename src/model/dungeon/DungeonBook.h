// All dungeons, and the five kinds of object that lie in them.
#pragma once

#include "model/book/Book.h"
#include "model/dungeon/DungeonObjectRef.h"
#include "model/dungeon/DungeonRef.h"

class DungeonBook : public Book<DungeonRef, BY_POSITION, "dungeon"> {
public:
    static void init(const XMLReader& document);

    // Unlike in other books, the case of the link counts.
    static Ref<DungeonRef> lookupLink(std::string_view link);

    static Ref<DungeonObjectRef> lookupTreasure(int id) { return _treasures.lookup(id); }
    static Ref<DungeonObjectRef> lookupShrine(int id) { return _shrines.lookup(id); }
    static Ref<DungeonObjectRef> lookupLootable(int id) { return _lootables.lookup(id); }
    static Ref<DungeonObjectRef> lookupMerchant(int id) { return _merchants.lookup(id); }
    static Ref<DungeonObjectRef> lookupAd(int id) { return _ads.lookup(id); }

private:
    static inline Table<DungeonObjectRef, BY_POSITION> _treasures, _shrines, _lootables, _merchants, _ads;
    static inline std::unordered_map<std::string, int> _ids;
};
