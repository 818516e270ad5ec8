// The runes that a character has equipped, and those that each slot has held before. The server sends both with every
// change.
#pragma once

#include <array>

#include "model/rune/RuneRef.h"

class Runes : public Object {
public:
    // Four major ones, two minor ones and a meta one.
    static constexpr int SLOTS = 7;
    using Slots = std::array<Ref<RuneRef>, SLOTS>;

    explicit Runes(const Message& record);

    // The type of rune that fits the slot; -1 for an invalid slot.
    static int getSlotType(int slot);

    // Nothing where none is set.
    const Slots& runeSlots() const { return _runeSlots; }
    bool hasSlotMemory(const RuneRef& rune, int slot) const;
    bool hasSlotMemory(int slot) const { return getSlotType(slot) >= 0 && !_memory[slot].empty(); }
    // The runes that a slot remembers, without the one that it holds.
    std::vector<Ref<ItemRef>> getChangeableRunes(int slot) const;
    GameModifiers getModifiers() const;

private:
    Slots _runeSlots;
    std::array<std::vector<Ref<RuneRef>>, SLOTS> _memory;
};
