// How the guilds' halls can look: the kinds of decoration, and for each kind those from which a guild can choose.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"

class GuildHallCosmeticTypeRef : public BaseRef {
public:
    GuildHallCosmeticTypeRef(int id, const XMLReader& row) : BaseRef(id, row) {}
};

class GuildHallCosmeticRef : public BaseRef {
public:
    GuildHallCosmeticRef(int id, const XMLReader& row);

    // The link of its kind.
    const std::string type;
    // Of the clip that shows all decorations of the kind.
    const int frame;
    // The links of what comes into the hall with it.
    const std::vector<std::string> objects;
};

class GuildHallBook : public Book<GuildHallCosmeticTypeRef, LISTED, "cosmetics/type"> {
public:
    static void init(const XMLReader& document) {
        Book::init(document);
        _cosmetics.read(document.children("cosmetics/cosmetic"));
    }

    // Nothing, with a warning, when there is none.
    static Ref<GuildHallCosmeticTypeRef> lookupCosmeticType(const std::string& link);
    // The ids count for each kind on its own.
    static Ref<GuildHallCosmeticRef> lookupCosmetic(int id, const std::string& type);

private:
    static inline Table<GuildHallCosmeticRef, LISTED> _cosmetics;
};
