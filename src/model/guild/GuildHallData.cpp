#include "model/guild/GuildHallData.h"

#include "model/guild/GuildHallBook.h"
#include "server/GuildConstants.h"

using namespace ServerConstants;

namespace {

std::vector<Ref<GuildItemRef>> itemsOf(const Message& message) {
    std::vector<Ref<GuildItemRef>> items;
    for (IntKey place : {GUILD_HALL_THRONE, GUILD_HALL_LEFT_ROOM, GUILD_HALL_RIGHT_ROOM})
        if (Ref<GuildItemRef> item = GuildBook::received(message.get(place)))
            items.push_back(std::move(item));
    return items;
}

}  // namespace

Ref<GuildHallData> GuildHallData::fromMessage(const Message& message) {
    return message.has(GUILD_ID) ? make<GuildHallData>(message) : nullptr;
}

GuildHallData::GuildHallData(const Message& message)
    : guildID(message.get(GUILD_ID)),
      _cosmetics(message.get(GUILD_HALL_COSMETICS)),
      _items(itemsOf(message)) {}

Ref<GuildHallCosmeticRef> GuildHallData::getCosmeticRef(const std::string& type) const {
    const Ref<GuildHallCosmeticTypeRef> kind = GuildHallBook::lookupCosmeticType(type);
    if (!kind)
        return nullptr;
    const bool chosen = kind->id >= 0 && kind->id < int(_cosmetics.size());
    return GuildHallBook::lookupCosmetic(chosen ? _cosmetics[kind->id] : 0, type);
}

void GuildHallData::setCosmetic(int type, int cosmetic) {
    if (type < 0)
        return;
    _cosmetics.resize(std::max<std::size_t>(_cosmetics.size(), type + 1));
    _cosmetics[type] = cosmetic;
    _unsaved.insert(type);
}

void GuildHallData::keepUnsaved(const GuildHallData& former) {
    for (int type : former._unsaved)
        if (type >= int(_cosmetics.size()) || _cosmetics[type] != former._cosmetics[type])
            setCosmetic(type, former._cosmetics[type]);
}
