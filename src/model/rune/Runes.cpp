/*
 * Keeps the equipped rune and the remembered ones for each slot, both filled from a record of the
 * server. getSlotType() doubles as the range check: the other methods that take a slot rely on its
 * -1 before they index the arrays.
 */
#include "model/rune/Runes.h"

#include <algorithm>

#include "model/rune/RuneBook.h"
#include "model/utility/Append.h"
#include "server/CharacterConstants.h"

using namespace ServerConstants;

Runes::Runes(const Message& record) {
    const std::vector<int>& ids = record.get(RUNE_SLOTS);
    // With five ids, slots 5 and 6 stay empty; ids beyond the seventh are ignored. A rune of the
    // wrong type is refused by setRuneSlot() and leaves its slot empty.
    for (int slot = 0; slot < std::min<int>(SLOTS, ids.size()); ++slot)
        setRuneSlot(RuneBook::received(ids[slot]), slot);
    for (const Message& memory : record.get(RUNE_SLOTS_MEMORY)) {
        // An entry without a slot id gets -1 and is skipped below.
        const int slot = memory.get(RUNE_SLOT_ID, -1);
        if (getSlotType(slot) < 0)
            continue;
        // If two entries name the same slot, the last one counts.
        _memory[slot].clear();
        for (int id : memory.get(RUNE_SLOT_MEMORY_IDS))
            if (Ref<RuneRef> rune = RuneBook::received(id))
                _memory[slot].push_back(rune);
    }
}

int Runes::getSlotType(int slot) {
    if (slot < 0 || slot >= SLOTS)
        return -1;
    // Slots 0 to 3 are major, 4 and 5 minor, and 6 is meta.
    return slot < 4 ? RuneRef::RUNE_TYPE_MAJOR : slot < 6 ? RuneRef::RUNE_TYPE_MINOR : RuneRef::RUNE_TYPE_META;
}

Ref<RuneRef> Runes::getRuneSlot(int slot) const {
    return getSlotType(slot) < 0 ? nullptr : _runeSlots[slot];
}

bool Runes::setRuneSlot(const Ref<RuneRef>& rune, int slot) {
    const int type = getSlotType(slot);
    if (type < 0 || (rune && rune->runeType != type))
        return false;
    _runeSlots[slot] = rune;
    return true;
}

const std::vector<Ref<RuneRef>>& Runes::getRuneSlotMemory(int slot) const {
    // Static, because the caller gets a reference that has to outlive the call.
    static const std::vector<Ref<RuneRef>> NONE;
    return getSlotType(slot) < 0 ? NONE : _memory[slot];
}

bool Runes::hasSlotMemory(const RuneRef& rune, int slot) const {
    // Compares addresses, so a copy of a remembered rune would not be found.
    return std::ranges::count(getRuneSlotMemory(slot), &rune, &Ref<RuneRef>::get) > 0;
}

GameModifiers Runes::getModifiers() const {
    GameModifiers all;
    for (const Ref<RuneRef>& rune : _runeSlots)
        if (rune)
            Util::append(all, rune->modifiers());
    return all;
}

std::vector<Ref<ItemRef>> Runes::getChangeableRunes(int slot) const {
    std::vector<Ref<ItemRef>> runes;
    // For an empty slot nothing is left out, as the memory holds no null runes.
    for (const Ref<RuneRef>& rune : getRuneSlotMemory(slot))
        if (rune != getRuneSlot(slot))
            runes.push_back(rune);
    return runes;
}
