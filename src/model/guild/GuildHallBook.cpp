#include "model/guild/GuildHallBook.h"
#include "model/utility/Saturated.h"

GuildHallCosmeticRef::GuildHallCosmeticRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      type(row["type"].link()),
      frame(row["frame"].integer(Util::saturated(id + 1.0))),
      objects(row["objects"].texts()) {}

Ref<GuildHallCosmeticTypeRef> GuildHallBook::lookupCosmeticType(const std::string& link) {
    const Ref<GuildHallCosmeticTypeRef> type = lookupLink(link);
    if (!type)
        warn("Unable to locate cosmetic type '" + link + "'");
    return type;
}

Ref<GuildHallCosmeticRef> GuildHallBook::lookupCosmetic(int id, const std::string& type) {
    const Ref<GuildHallCosmeticRef> cosmetic = _cosmetics.first(
        [&](const GuildHallCosmeticRef& each) { return each.id == id && Util::isWord(type, each.type); });
    if (!cosmetic)
        warn("Unable to locate cosmetic " + std::to_string(id) + " / " + type);
    return cosmetic;
}
