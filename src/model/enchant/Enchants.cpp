/*
 * Turns a character's record into a list of owned enchants and a list of equipped uids, and sums
 * what the equipped ones give. The slots hold uids rather than objects, so every query matches
 * them against the owned list, and a uid that matches nothing counts as an empty slot. Later
 * changes update one list or the other and then send the change event, so listeners read the new
 * state.
 */
#include "model/enchant/Enchants.h"

#include "model/utility/Append.h"
#include "server/CharacterConstants.h"

#include <algorithm>

using namespace ServerConstants;

EnchantData::EnchantData(const Message& message)
    : uid(message.get(ENCHANT_UID)),
      enchantRef(EnchantBook::received(message.get(ENCHANT_ID))),
      stats{message.get(ENCHANT_POWER), message.get(ENCHANT_STAMINA), message.get(ENCHANT_AGILITY)},
      modifiers(EnchantBook::lookupModifiers(message.get(ENCHANT_MODIFIERS))),
      rerolls(message.get(ENCHANT_REROLLS)) {}

// The object is built first because its kind is only known after the lookup; a missing uid or an
// unknown kind then discards it.
Ref<EnchantData> EnchantData::fromMessage(const Message& message) {
    const auto enchant = make<EnchantData>(message);
    return message.has(ENCHANT_UID) && enchant->enchantRef ? enchant : nullptr;
}

GameModifiers EnchantData::getGameModifiers() const {
    GameModifiers all;
    for (const Ref<RarityModifierRef>& drawn : modifiers)
        Util::append(all, drawn->modifiers);
    return all;
}

Enchants::Enchants(const Message& record) : _slots(record.get(ENCHANTS).get(ENCHANT_SLOTS)) {
    for (const Message& entry : record.get(ENCHANTS).get(ENCHANT_LIST))
        if (const Ref<EnchantData> enchant = EnchantData::fromMessage(entry))
            _enchants.push_back(enchant);
}

// Slots 7, 0, 9 with 9 and 7 owned give 7, then 9, when no enchant has the uid 0.
std::vector<Ref<EnchantData>> Enchants::getEnchantsEquipped() const {
    std::vector<Ref<EnchantData>> equipped;
    for (std::int64_t uid : _slots)
        if (const auto found = std::ranges::find(_enchants, uid, &EnchantData::uid); found != _enchants.end())
            equipped.push_back(*found);
    return equipped;
}

CharacterStats Enchants::getStats() const {
    CharacterStats total;
    for (const Ref<EnchantData>& enchant : getEnchantsEquipped())
        total += enchant->stats;
    return total;
}

GameModifiers Enchants::getGameModifiers() const {
    GameModifiers all;
    for (const Ref<EnchantData>& enchant : getEnchantsEquipped())
        Util::append(all, enchant->getGameModifiers());
    return all;
}

// The limit is the number of slots received, not SLOTS.
Ref<EnchantData> Enchants::getEnchantSlot(int slot) const {
    if (slot < 0 || slot >= int(_slots.size()))
        return nullptr;
    const auto found = std::ranges::find(_enchants, _slots[slot], &EnchantData::uid);
    return found == _enchants.end() ? nullptr : *found;
}

// The enchant must not be null. A duplicate uid sends no event.
void Enchants::addEnchant(const Ref<EnchantData>& enchant) {
    if (std::ranges::count(_enchants, enchant->uid, &EnchantData::uid) > 0)
        return;
    _enchants.push_back(enchant);
    dispatchEvent(Event::CHANGE);
}

int Enchants::getSlotOf(const EnchantData& enchant) const {
    const auto found = std::ranges::find(_slots, enchant.uid);
    return found == _slots.end() ? -1 : int(found - _slots.begin());
}

// The slots keep the uid, which from then on matches nothing, so the slot reads as empty.
void Enchants::removeEnchant(std::int64_t uid) {
    if (std::erase_if(_enchants, [uid](const Ref<EnchantData>& enchant) { return enchant->uid == uid; }) > 0)
        dispatchEvent(Event::CHANGE);
}

// Changes the owned object in place, so whoever holds a reference to it sees the new values too.
void Enchants::updateEnchant(const EnchantData& changed) {
    const auto found = std::ranges::find(_enchants, changed.uid, &EnchantData::uid);
    if (found == _enchants.end())
        return;
    (*found)->stats = changed.stats;
    (*found)->modifiers = changed.modifiers;
    (*found)->rerolls = changed.rerolls;
    dispatchEvent(Event::CHANGE);
}

void Enchants::setEnchantSlots(const Message& reply) {
    // An empty list counts as a missing one.
    if (reply.get(ENCHANT_SLOTS).empty())
        return;
    _slots = reply.get(ENCHANT_SLOTS);
    dispatchEvent(Event::CHANGE);
}
