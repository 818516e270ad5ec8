// What the guild shop sells for honor.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"

class GuildShopRef : public Object {
public:
    GuildShopRef(int id, const XMLReader& row)
        : id(id),
          itemRef(ItemRef::fromXml(row)),
          costHonor(row["costHonor"].integer()),
          guildLvlReq(row["guildLvlReq"].integer()) {}

    const int id;
    const Ref<ItemRef> itemRef;
    const int costHonor;
    // The level that the guild must have reached.
    const int guildLvlReq;
};

class GuildShopBook : public Book<GuildShopRef, BY_POSITION, "item"> {
public:
    static Ref<GuildShopRef> lookupItem(const ItemRef& item) {
        return _rows.first([&item](const GuildShopRef& offer) { return offer.itemRef == &item; });
    }
};
