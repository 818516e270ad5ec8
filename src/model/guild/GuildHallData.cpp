/*
 * Holds the decorations and items that the server reports for a hall, together with the player's
 * own choices. setCosmetic records a choice as unsent, markSent marks all recorded ones as sent,
 * and keepChoices carries them into newer data.
 */
#include "model/guild/GuildHallData.h"

#include "model/guild/GuildHallBook.h"
#include "server/GuildConstants.h"

using namespace ServerConstants;

namespace {

std::vector<Ref<GuildItemRef>> itemsOf(const Message& message) {
    std::vector<Ref<GuildItemRef>> items;
    // Places without an item are skipped, so an index in the result doesn't tell the place.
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
    // The kind's id is the index: kind 2 reads _cosmetics[2], or takes decoration 0 if the list is
    // shorter.
    const bool chosen = kind->id >= 0 && kind->id < int(_cosmetics.size());
    return GuildHallBook::lookupCosmetic(chosen ? _cosmetics[kind->id] : 0, type);
}

void GuildHallData::setCosmetic(int type, int cosmetic) {
    if (type < 0)
        return;
    // Grows but never shrinks: with two entries, type 4 makes it five, and the gaps at 2 and 3
    // become 0.
    _cosmetics.resize(std::max<std::size_t>(_cosmetics.size(), type + 1));
    _cosmetics[type] = cosmetic;
    _sent[type] = false;
}

void GuildHallData::markSent() {
    for (auto& [type, sent] : _sent)
        sent = true;
}

void GuildHallData::keepChoices(const GuildHallData& former, bool own) {
    for (const auto& [type, sent] : former._sent) {
        // In range, because setCosmetic makes room for a type before it enters it in _sent.
        const int chosen = former._cosmetics[type];
        const bool shown = type < int(_cosmetics.size()) && _cosmetics[type] == chosen;
        // Suppose the player sent 3, then 5. The answer to the first still shows 3, so 5 is put
        // back; once an answer shows 5, the mark is dropped.
        if (!sent || (own && !shown)) {
            setCosmetic(type, chosen);
            // Has to follow setCosmetic, which resets the mark to unsent.
            _sent[type] = sent;
        }
    }
}
