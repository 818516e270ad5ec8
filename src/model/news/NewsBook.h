// The news: a version, release notes, and promotion pages that lead somewhere when pressed.
#pragma once

#include "model/book/Book.h"
#include "model/promo/PromoRef.h"

class NewsRef : public PromoRef {
public:
    enum Type : int {
        TYPE_NONE,
        TYPE_URL,
        TYPE_ITEM,
        TYPE_SHOP,
        TYPE_PVP,
        TYPE_ZONE,
        TYPE_RAID,
        TYPE_FUSION,
        TYPE_RIFT,
        TYPE_GAUNTLET,
        TYPE_GVG,
        TYPE_GUILD,
        TYPE_FAMILIAR_STABLE,
        TYPE_INVASION,
        TYPE_ENCHANT,
        TYPE_BRAWL,
        TYPE_OFFERWALL,
        TYPE_FISHING,
        TYPE_GVE
    };
    // In any case; TYPE_NONE for an unknown name.
    static int getType(std::string_view name);

    NewsRef(int id, const XMLReader& promo);

    const int type;
    // The action's argument: a web address, or an item as "id,type".
    const std::string value;
};

// Holds only the pages of the running platform.
class NewsBook : public Book<NewsRef, BY_POSITION, "promos/promo"> {
public:
    static void init(const XMLReader& document);

    static const std::string& VERSION() { return _version; }
    // The notes as HTML, one line feed after each line.
    static std::string NOTES();

    // The version that has opened by itself in this run of the game. It outlasts logins and is never stored.
    static const std::optional<std::string>& VIEWED() { return _viewed; }
    static void setViewed(const std::optional<std::string>& version) { _viewed = version; }

private:
    static inline std::string _version, _notes;
    static inline std::optional<std::string> _viewed;
};
