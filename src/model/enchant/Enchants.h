// The enchants that a character owns, and those that are equipped. Each has its own rolled stats and bonuses.
#pragma once

#include "model/character/CharacterStats.h"
#include "model/enchant/EnchantBook.h"
#include "runtime/base/EventDispatcher.h"

class EnchantData : public Object {
public:
    explicit EnchantData(const Message& message);
    // Null for a record without a uid, or of a kind that does not exist.
    static Ref<EnchantData> fromMessage(const Message& message);

    const std::int64_t uid;
    const Ref<EnchantRef> enchantRef;
    // A reroll changes these three; see Enchants::updateEnchant().
    CharacterStats stats;
    std::vector<Ref<RarityModifierRef>> modifiers;
    int rerolls;

    GameModifiers getGameModifiers() const;
};

// Sends Event::CHANGE with every change.
class Enchants : public EventDispatcher {
public:
    static constexpr int SLOTS = 6;

    explicit Enchants(const Message& record);

    const std::vector<Ref<EnchantData>>& enchants() const { return _enchants; }
    // Null for an empty slot, and for what is no slot.
    Ref<EnchantData> getEnchantSlot(int slot) const;
    // The first slot that holds the enchant, or -1.
    int getSlotOf(const EnchantData& enchant) const;
    // In the order of their slots.
    std::vector<Ref<EnchantData>> getEnchantsEquipped() const;
    CharacterStats getStats() const;
    GameModifiers getGameModifiers() const;

    // One that is there already stays as it is.
    void addEnchant(const Ref<EnchantData>& enchant);
    void removeEnchant(std::int64_t uid);
    // Copies stats, bonuses and rerolls to the enchant with the same uid, which keeps its kind.
    void updateEnchant(const EnchantData& changed);
    // Takes the slots that a reply names; a reply without them changes nothing.
    void setEnchantSlots(const Message& reply);

private:
    // The uid in each slot.
    std::vector<std::int64_t> _slots;
    std::vector<Ref<EnchantData>> _enchants;
};
