// What guilds can buy: things for their hall, and perks that all members have.
#pragma once

#include "model/book/Book.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class GuildItemRef : public ItemRef {
public:
    GuildItemRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_GUILD, id, row), values(row["values"].texts()) {}

    // The links of what comes into the hall with it.
    const std::vector<std::string> values;
};

struct GuildPerkRankRef {
    explicit GuildPerkRankRef(const XMLReader& rank)
        : id(rank["id"].integer()),
          modifiers(GameModifier::parseXML(rank)) {}

    int id;
    // What the perk is worth then, not what the rank adds.
    GameModifiers modifiers;
};

class GuildPerkRef : public BaseRef {
public:
    GuildPerkRef(int id, const XMLReader& row) : BaseRef(id, row), ranks(row.list<GuildPerkRankRef>("rank")) {}

    const std::vector<GuildPerkRankRef> ranks;
};

class GuildBook : public Book<GuildItemRef, BY_ID, "items/item"> {
public:
    static void init(const XMLReader& document) {
        Book::init(document);
        _perks.read(document.children("perks/perk"));
    }
    static Ref<GuildPerkRef> lookupPerk(int id) { return _perks.lookup(id); }

private:
    static inline Table<GuildPerkRef, BY_ID> _perks;
};
