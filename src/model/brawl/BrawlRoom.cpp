/*
 * Turns the server's records of brawl rooms into objects and answers questions about their slots.
 * A record is resolved from brawl to tier to difficulty before a room is made, so a room has all
 * three. Later records become rooms of their own, whose leader, slots and rules checkChanges
 * copies into the room that listeners already know.
 */
#include "model/brawl/BrawlRoom.h"

#include "server/BrawlConstants.h"

BrawlRules BrawlRules::fromMessage(const Message& record) {
    // The values follow the order in which BrawlRules declares its members.
    return {record.get(ServerConstants::BRAWL_RULES_PUBLIC), record.get(ServerConstants::BRAWL_RULES_MIN_STATS),
            record.get(ServerConstants::BRAWL_RULES_MAX_STATS)};
}

void BrawlRules::toMessage(Message& request) const {
    request.put(ServerConstants::BRAWL_RULES_PUBLIC, isPublic)
        .put(ServerConstants::BRAWL_RULES_MIN_STATS, minStats)
        .put(ServerConstants::BRAWL_RULES_MAX_STATS, maxStats);
}

Ref<BrawlRoom> BrawlRoom::fromMessage(const Message& record) {
    using namespace ServerConstants;
    const Ref<BrawlRef> brawl = BrawlBook::lookup(record.get(BRAWL_ID));
    // Each step yields null once an earlier one failed, so the single test of "entry" below covers
    // all three lookups.
    const BrawlTierRef* tier = brawl ? brawl->getTier(record.get(BRAWL_TIER_ID)) : nullptr;
    const BrawlTierDifficultyRef* entry = tier ? tier->getDifficulty(record.get(BRAWL_TIER_DIFFICULTY_ID)) : nullptr;
    if (entry && record.has(BRAWL_PLAYERS))
        return make<BrawlRoom>(record, brawl, *tier, *entry);
    warn("Brawl room " + std::to_string(record.get(BRAWL_INDEX)) + " cannot be read");
    return nullptr;
}

std::vector<Ref<BrawlRoom>> BrawlRoom::listFromMessage(const Message& reply) {
    std::vector<Ref<BrawlRoom>> rooms;
    for (const Message& record : reply.get(ServerConstants::BRAWL_ROOMS))
        if (const Ref<BrawlRoom> room = fromMessage(record))
            rooms.push_back(room);
    return rooms;
}

// The room keeps a reference to the tier but shares ownership of the brawl that contains it, so
// the tier stays valid even after the tables are filled again.
BrawlRoom::BrawlRoom(const Message& record, const Ref<BrawlRef>& brawlRef, const BrawlTierRef& tierRef,
                     const BrawlTierDifficultyRef& entry)
    : index(record.get(ServerConstants::BRAWL_INDEX)),
      brawlRef(brawlRef),
      tierRef(tierRef),
      difficultyRef(entry.difficultyRef),
      difficultyID(entry.id),
      _leader(record.get(ServerConstants::BRAWL_LEADER)),
      _rules(BrawlRules::fromMessage(record)) {
    for (const Message& slot : record.get(ServerConstants::BRAWL_PLAYERS)) {
        const Ref<CharacterData> profile = CharacterData::fromMessage(slot);
        // A profile that cannot be read leaves an empty slot instead of being skipped, so the
        // players after it keep their places.
        _slots.push_back(profile ? Slot({profile, slot.get(ServerConstants::BRAWL_READY)}) : std::nullopt);
    }
}

// The brawl, tier and difficulty are constant and stay as they were. Pointers from getPlayer must
// not be kept across this call, because the slots are replaced.
void BrawlRoom::checkChanges(const BrawlRoom& newer) {
    if (newer.index != index)
        return;
    _leader = newer._leader;
    _slots = newer._slots;
    _rules = newer._rules;
    // Sent after all three assignments, so listeners see one consistent state. It is sent even if
    // the values are the same as before.
    dispatchEvent(Event::CHANGE);
}

const BrawlPlayer* BrawlRoom::getPlayer(int charID) const {
    for (const Slot& slot : _slots)
        if (slot && slot->characterData->charID == charID)
            return &*slot;
    return nullptr;
}

bool BrawlRoom::getReady() const {
    // Empty slots do not hold the room up. With leader 7 not ready, player 8 ready and one slot
    // empty, the result is true; it is also true when no slot is taken.
    return std::ranges::all_of(
        _slots, [this](const Slot& slot) { return !slot || slot->ready || slot->characterData->charID == _leader; });
}

bool BrawlRoom::isFull() const {
    return std::ranges::all_of(_slots, &Slot::has_value);
}

std::vector<int> BrawlRoom::getPlayerOrder() const {
    std::vector<int> order;
    for (const Slot& slot : _slots)
        order.push_back(slot ? slot->characterData->charID : 0);
    return order;
}

double BrawlRoom::getTotalStats() const {
    double total = 0;
    for (const Slot& slot : _slots)
        total += slot ? slot->characterData->getTotalStats().total() : 0;
    return total;
}
