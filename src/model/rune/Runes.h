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
    Ref<RuneRef> getRuneSlot(int slot) const;
    // A null rune empties the slot. Returns false for a rune that does not fit.
    bool setRuneSlot(const Ref<RuneRef>& rune, int slot);
    // All runes that the slot has held; empty for an invalid slot.
    const std::vector<Ref<RuneRef>>& getRuneSlotMemory(int slot) const;
    bool hasSlotMemory(const RuneRef& rune, int slot) const;
    // The runes that a slot remembers, without the one that it holds.
    std::vector<Ref<ItemRef>> getChangeableRunes(int slot) const;
    GameModifiers getModifiers() const;

private:
    Slots _runeSlots;
    std::array<std::vector<Ref<RuneRef>>, SLOTS> _memory;
};
