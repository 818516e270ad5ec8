/*
 * Reads the kinds of hall decoration and the decorations themselves from XML rows, and finds them
 * by link, by id and kind, or as a sorted list. A decoration with a parent link takes its name,
 * description, pictures and required level from the decoration of the same id in the parent's
 * kind. That link is resolved at each call, not while the row is read, so the order of the rows
 * doesn't matter for it.
 */
#include "model/guild/GuildHallBook.h"

#include "model/assets/AssetURL.h"
#include "model/language/Language.h"
#include "model/utility/Saturated.h"

GuildHallCosmeticTypeRef::GuildHallCosmeticTypeRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      link(row["link"].link()),
      autoSelect(row["autoSelect"].flag(false)),
      _displayName(row["displayName"].text()),
      _locationName(row["locationName"].text()) {}

std::string GuildHallCosmeticTypeRef::displayName() const {
    return _displayName.empty() ? name() : Language::getString(_displayName);
}

std::string GuildHallCosmeticTypeRef::locationName() const {
    return Language::getString(_locationName);
}

// Without a `frame` in the row, the frame is id + 1, so id 0 shows frame 1. The sum is made in
// double because the largest id plus one would overflow an int.
GuildHallCosmeticRef::GuildHallCosmeticRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      type(row["type"].link()),
      frame(row["frame"].integer(Util::saturated(id + 1.0))),
      display(row["display"].flag(true)),
      objects(row["objects"].texts()),
      _guildLvlReq(row["guildLvlReq"].integer()),
      _parent(row["parent"].link()) {}

Ref<GuildHallCosmeticRef> GuildHallCosmeticRef::getParent() const {
    return _parent.empty() ? nullptr : GuildHallBook::lookupCosmetic(id, _parent);
}

// The book keeps the parent alive.
const GuildHallCosmeticRef& GuildHallCosmeticRef::original() const {
    // Goes up one step only: the callers read the parent's own fields, even if it names a parent
    // in turn. If the lookup finds nothing, this row's own values count.
    const Ref<GuildHallCosmeticRef> parent = getParent();
    return parent ? *parent : *this;
}

std::string GuildHallCosmeticRef::assetFolder() const {
    return AssetURL::GUILD_HALL_COSMETIC;
}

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

std::vector<Ref<GuildHallCosmeticRef>> GuildHallBook::getOrderedCosmetics(const std::string& type, int level) {
    std::vector<Ref<GuildHallCosmeticRef>> cosmetics = _cosmetics.rows();
    // With level 5, a decoration that requires 5 stays and one that requires 6 goes.
    std::erase_if(cosmetics, [&](const Ref<GuildHallCosmeticRef>& each) {
        return (!type.empty() && !Util::isWord(type, each->type)) || (level >= 0 && each->guildLvlReq() > level);
    });
    std::ranges::stable_sort(cosmetics, {}, [](const Ref<GuildHallCosmeticRef>& each) {
        const Ref<GuildHallCosmeticTypeRef> kind = lookupLink(each->type);
        return std::tuple(each->guildLvlReq(), each->id, kind ? kind->id : -1);
    });
    return cosmetics;
}
