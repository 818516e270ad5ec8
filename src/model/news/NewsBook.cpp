/*
 * Loads the news document into static members: the version, the notes and the promotion rows that
 * suit the running platform. The notes are kept as they were read and go through Language anew at
 * each NOTES() call. NewsRef turns a row's type name into a number while the row is built.
 */
#include "model/news/NewsBook.h"

#include "model/book/TypeNames.h"
#include "model/language/Language.h"
#include "model/platform/AppInfo.h"

int NewsRef::getType(std::string_view name) {
    static constexpr TypeName NAMES[] = {{"url", TYPE_URL},           {"item", TYPE_ITEM},
                                         {"shop", TYPE_SHOP},         {"pvp", TYPE_PVP},
                                         {"zone", TYPE_ZONE},         {"raid", TYPE_RAID},
                                         {"fusion", TYPE_FUSION},     {"rift", TYPE_RIFT},
                                         {"gauntlet", TYPE_GAUNTLET}, {"gvg", TYPE_GVG},
                                         {"guild", TYPE_GUILD},       {"familiarstable", TYPE_FAMILIAR_STABLE},
                                         {"invasion", TYPE_INVASION}, {"enchant", TYPE_ENCHANT},
                                         {"brawl", TYPE_BRAWL},       {"offerwall", TYPE_OFFERWALL},
                                         {"fishing", TYPE_FISHING},   {"gve", TYPE_GVE}};
    return typeNumber(NAMES, name);
}

NewsRef::NewsRef(int id, const XMLReader& promo)
    : PromoRef(id, promo),
      type(getType(promo["type"].written)),
      value(promo["value"].text()) {}

void NewsBook::init(const XMLReader& document) {
    _version = document["version"].text();
    _notes = document.child("notes").content().text();
    // Without this, a second load would add its pages to those of the first.
    _rows.clear();
    for (const XMLReader& promo : document.children("promos/promo")) {
        const XMLValue platforms = promo["platforms"];
        // A page without the attribute is for every platform. One that has it is added only if the
        // running platform is among those it lists.
        if (!platforms.exists() ||
            std::ranges::count(AppInfo::getPlatformTypes(platforms.written), AppInfo::platform()))
            _rows.add(promo);
    }
}

std::string NewsBook::NOTES() {
    return Util::parseMultiLine(Language::getString(_notes));
}
