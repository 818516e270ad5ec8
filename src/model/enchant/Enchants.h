// The enchants that a character owns, and those of them that circle it. Each has drawn stats and bonuses of its own.
#pragma once

#include "model/character/CharacterStats.h"
#include "model/enchant/EnchantBook.h"

class EnchantData : public Object {
public:
    explicit EnchantData(const Message& message);

    const std::int64_t uid;
    const Ref<EnchantRef> enchantRef;
    const CharacterStats stats;
    const std::vector<Ref<RarityModifierRef>> modifiers;
};

class Enchants : public Object {
public:
    explicit Enchants(const Message& record);

    const std::vector<Ref<EnchantData>>& enchants() const { return _enchants; }
    // In the order of their slots.
    std::vector<Ref<EnchantData>> getEnchantsEquipped() const;
    CharacterStats getStats() const;
    GameModifiers getGameModifiers() const;

private:
    // The uid in each slot.
    std::vector<std::int64_t> _slots;
    std::vector<Ref<EnchantData>> _enchants;
};
