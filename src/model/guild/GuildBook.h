// What guilds can buy: things for their hall, and perks that all members have.
#pragma once

#include "model/assets/AssetURL.h"
#include "model/book/Book.h"
#include "model/book/TypeNames.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class GuildItemRef : public ItemRef {
public:
    // The places of a hall.
    enum GuildItemType : int { GUILD_ITEM_TYPE_THRONE = 1, GUILD_ITEM_TYPE_LEFT_ROOM, GUILD_ITEM_TYPE_RIGHT_ROOM };

    GuildItemRef(int id, const XMLReader& row)
        : ItemRef(ITEM_TYPE_GUILD, id, row),
          guildItemType(getGuildItemType(row["type"].written)),
          values(row["values"].texts()) {}

    // 0 for a word that is no place.
    static int getGuildItemType(std::string_view word) {
        static constexpr TypeName NAMES[] = {{"throne", GUILD_ITEM_TYPE_THRONE},
                                             {"leftroom", GUILD_ITEM_TYPE_LEFT_ROOM},
                                             {"rightroom", GUILD_ITEM_TYPE_RIGHT_ROOM}};
        return typeNumber(NAMES, word);
    }

    const int guildItemType;
    // The links of what comes into the hall with it.
    const std::vector<std::string> values;
};

struct GuildPerkRankRef {
    explicit GuildPerkRankRef(const XMLReader& rank)
        : id(rank["id"].integer()),
          cost(rank["cost"].integer()),
          modifiers(GameModifier::parseXML(rank)) {}

    int id;
    // In guild points.
    int cost;
    // The perk's total at this rank, not the increase over the previous rank.
    GameModifiers modifiers;
};

class GuildPerkRef : public BaseRef {
public:
    GuildPerkRef(int id, const XMLReader& row) : BaseRef(id, row), ranks(row.list<GuildPerkRankRef>("rank")) {}

    const std::vector<GuildPerkRankRef> ranks;

    // Null if the table has no such rank.
    const GuildPerkRankRef* getPerkRank(std::int64_t rank) const {
        const auto found = std::ranges::find(ranks, rank, &GuildPerkRankRef::id);
        return found == ranks.end() ? nullptr : &*found;
    }
    const GuildPerkRankRef* getNextRank(int rank) const { return getPerkRank(rank + 1LL); }

private:
    std::string assetFolder() const override { return AssetURL::GUILD_PERK; }
};

class GuildBook : public Book<GuildItemRef, BY_ID, "items/item"> {
public:
    static void init(const XMLReader& document) {
        Book::init(document);
        _perks.read(document.children("perks/perk"));
    }
    static Ref<GuildPerkRef> lookupPerk(int id) { return _perks.lookup(id); }
    static std::vector<Ref<GuildPerkRef>> perks() { return _perks.rows(); }

private:
    static inline Table<GuildPerkRef, BY_ID> _perks;
};
