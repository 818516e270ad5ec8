// How the guilds' halls can look: the kinds of decoration, and for each kind those from which a guild can choose.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"

class GuildHallCosmeticTypeRef : public BaseRef {
public:
    GuildHallCosmeticTypeRef(int id, const XMLReader& row);

    const std::string link;
    // Whether the hall's edit mode leaves this kind out.
    const bool autoSelect;

    std::string displayName() const;
    // Where it is in the hall; empty for most.
    std::string locationName() const;

private:
    const std::string _displayName, _locationName;
};

class GuildHallCosmeticRef : public BaseRef {
public:
    GuildHallCosmeticRef(int id, const XMLReader& row);

    // The link of its kind.
    const std::string type;
    // The frame that shows it in the clip of all decorations of its kind.
    const int frame;
    // Whether the guild's inventory lists it.
    const bool display;
    // The links of what comes into the hall with it.
    const std::vector<std::string> objects;

    // The decoration of another kind whose texts, pictures and level this one shares; null for most.
    Ref<GuildHallCosmeticRef> getParent() const;
    std::string name() const override { return original().BaseRef::name(); }
    std::string desc() const override { return original().BaseRef::desc(); }
    int guildLvlReq() const { return original()._guildLvlReq; }

private:
    const GuildHallCosmeticRef& original() const;
    const BaseRef& pictured() const override { return original(); }
    std::string assetFolder() const override;

    const int _guildLvlReq;
    const std::string _parent;
};

class GuildHallBook : public Book<GuildHallCosmeticTypeRef, LISTED, "cosmetics/type"> {
public:
    static void init(const XMLReader& document) {
        Book::init(document);
        _cosmetics.read(document.children("cosmetics/cosmetic"));
    }

    // Null, with a warning, when there is none.
    static Ref<GuildHallCosmeticTypeRef> lookupCosmeticType(const std::string& link);
    // The ids count for each kind on its own.
    static Ref<GuildHallCosmeticRef> lookupCosmetic(int id, const std::string& type);
    // By required level, then by id, then by kind. An empty `type` stands for all kinds, a `level` below 0 for any.
    static std::vector<Ref<GuildHallCosmeticRef>> getOrderedCosmetics(const std::string& type = {}, int level = -1);

private:
    static inline Table<GuildHallCosmeticRef, LISTED> _cosmetics;
};
