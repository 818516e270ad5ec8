/*
 * Keeps two parallel arrays, worn pieces and cosmetic pieces, indexed by slot and converted from
 * and to lists of ids in messages. Stats and bonuses are computed anew from the worn array on each
 * call, so nothing has to be refreshed after a change. Set bonuses take a chain of steps: find the
 * sets of the worn pieces, count the worn members of each, and keep the bonuses which that count
 * enables.
 */
#include "model/equipment/Equipment.h"

#include <algorithm>

#include "model/ability/AbilityRef.h"
#include "model/equipment/EquipmentBook.h"
#include "model/utility/Append.h"
#include "server/CharacterConstants.h"

using namespace ServerConstants;

namespace {

// Ids beyond the last slot are ignored, and a short list leaves the remaining slots null. A piece
// stays in the slot where its id stands, provided that its type fits some slot.
Equipment::Pieces received(const std::vector<int>& ids) {
    Equipment::Pieces pieces;
    for (int slot = 0; slot < std::min<int>(Equipment::SLOTS, ids.size()); ++slot)
        if (const Ref<EquipmentRef> piece = EquipmentBook::received(ids[slot]);
            piece && Equipment::getAvailableSlot(piece->equipmentType()) >= 0)
            pieces[slot] = piece;
    return pieces;
}

// An empty slot is written as 0 rather than left out, because the position in the list is what
// names the slot.
std::vector<int> idsOf(const Equipment::Pieces& pieces) {
    std::vector<int> ids;
    for (const Ref<EquipmentRef>& piece : pieces)
        ids.push_back(piece ? piece->id : 0);
    return ids;
}

}  // namespace

Equipment::Equipment(const Message& record)
    : _equipmentSlots(received(record.get(CHARACTER_EQUIPMENT))),
      _cosmeticSlots(received(record.get(CHARACTER_COSMETICS))) {}

void Equipment::toMessage(Message& message) const {
    message.put(CHARACTER_EQUIPMENT, idsOf(_equipmentSlots)).put(CHARACTER_COSMETICS, idsOf(_cosmeticSlots));
}

// Types count from 1 and slots from 0: mainhand, type 1, goes to slot 0 and pet, type 8, to slot
// 7, while types 0 and 9 give -1.
int Equipment::getAvailableSlot(int equipmentType) {
    return equipmentType >= 1 && equipmentType <= SLOTS ? equipmentType - 1 : -1;
}

int Equipment::getSlotEquipmentType(int slot) {
    return slot >= 0 && slot < SLOTS ? slot + 1 : -1;
}

Ref<EquipmentRef> Equipment::pieceIn(const Pieces& pieces, int slot) {
    return slot >= 0 && slot < SLOTS ? pieces[slot] : nullptr;
}

Equipment::Pieces Equipment::getDisplayItems() const {
    // A copy, so the worn pieces themselves stay unchanged.
    Pieces shown = _equipmentSlots;
    for (int slot = 0; slot < SLOTS; ++slot)
        if (const Ref<EquipmentRef>& look = _cosmeticSlots[slot];
            look && shown[slot] && shown[slot]->subtypesMatch(*look))
            shown[slot] = look;
    return shown;
}

CharacterStats Equipment::getStats() const {
    CharacterStats total;
    for (const Ref<EquipmentRef>& piece : _equipmentSlots)
        if (piece)
            total += {piece->power, piece->stamina, piece->agility};
    return total;
}

GameModifiers Equipment::getModifiers() const {
    GameModifiers all;
    for (const Ref<EquipmentRef>& piece : _equipmentSlots)
        if (piece)
            Util::append(all, piece->modifiers());
    for (const EquipmentSetBonusRef& bonus : getEquippedSetBonuses())
        Util::append(all, bonus.modifiers);
    return all;
}

// Each set is listed once however many of its pieces are worn; otherwise its bonuses would be
// added once for each piece.
std::vector<Ref<EquipmentSetRef>> Equipment::getEquippedSets() const {
    std::vector<Ref<EquipmentSetRef>> sets;
    for (const Ref<EquipmentRef>& piece : _equipmentSlots)
        if (const Ref<EquipmentSetRef> set = piece ? piece->equipmentSet() : nullptr;
            set && std::ranges::find(sets, set) == sets.end())
            sets.push_back(set);
    return sets;
}

std::vector<EquipmentSetBonusRef> Equipment::getEquippedSetBonuses() const {
    std::vector<EquipmentSetBonusRef> enabled;
    for (const Ref<EquipmentSetRef>& set : getEquippedSets())
        std::ranges::copy_if(set->bonuses, std::back_inserter(enabled),
                             [worn = getEquipmentSetCount(*set)](const EquipmentSetBonusRef& bonus) {
                                 return bonus.getBonusEnabled(worn);
                             });
    return enabled;
}

// Counts members of the set, not worn pieces. Two worn pieces that stand for the same member count
// as one.
int Equipment::getEquipmentSetCount(const EquipmentSetRef& set) const {
    return int(std::ranges::count_if(set.equipment,
                                     [this](const Ref<EquipmentRef>& member) { return getItemSetEquipped(*member); }));
}

bool Equipment::getItemSetEquipped(const EquipmentRef& member) const {
    return std::ranges::any_of(_equipmentSlots, [&member](const Ref<EquipmentRef>& piece) {
        // The three ways to match are the member itself, a piece whose upgrade chain begins at the
        // member, and a piece that names the member's id as its set source.
        return piece && (piece == &member || piece->originSource() == &member || piece->setSourceID() == member.id);
    });
}

// A null piece skips the type check, which is how a slot is emptied. A refused call changes
// nothing and sends no event.
bool Equipment::put(Pieces& pieces, const Ref<EquipmentRef>& piece, int slot) {
    if (slot < 0 || slot >= SLOTS || (piece && getAvailableSlot(piece->equipmentType()) < 0))
        return false;
    pieces[slot] = piece;
    dispatchEvent(Event::CHANGE);
    return true;
}

// Replaces all slots with a single event, where put() would send one for each.
void Equipment::setEquipmentSlots(const Pieces& pieces) {
    _equipmentSlots = pieces;
    dispatchEvent(Event::CHANGE);
}
