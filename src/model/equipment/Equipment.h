// What a character wears: one piece in each slot, and optionally a cosmetic piece over it.
#pragma once

#include <array>

#include "model/character/CharacterStats.h"
#include "model/equipment/EquipmentSetRef.h"
#include "runtime/base/EventDispatcher.h"

// Sends Event::CHANGE with every change.
class Equipment : public EventDispatcher {
public:
    enum Slot : int {
        SLOT_TYPE_MAINHAND,
        SLOT_TYPE_OFFHAND,
        SLOT_TYPE_HEAD,
        SLOT_TYPE_BODY,
        SLOT_TYPE_NECK,
        SLOT_TYPE_RING,
        SLOT_TYPE_ACCESSORY,
        SLOT_TYPE_PET
    };
    static constexpr int SLOTS = EquipmentRef::EQUIPMENT_TYPE_COUNT;
    // The piece in each slot; null in an empty one.
    using Pieces = std::array<Ref<EquipmentRef>, SLOTS>;

    Equipment() = default;
    explicit Equipment(const Message& record);
    void toMessage(Message& message) const;

    // Convert between types and slots. Return -1 for a type that fits no slot, and for an invalid slot.
    static int getAvailableSlot(int equipmentType);
    static int getSlotEquipmentType(int slot);
    static std::string getSlotName(int slot) { return EquipmentRef::getEquipmentTypeName(getSlotEquipmentType(slot)); }

    const Pieces& equipmentSlots() const { return _equipmentSlots; }
    Ref<EquipmentRef> getEquipmentSlot(int slot) const { return pieceIn(_equipmentSlots, slot); }
    Ref<EquipmentRef> getCosmeticSlot(int slot) const { return pieceIn(_cosmeticSlots, slot); }
    // The piece that the figure shows. A cosmetic piece only shows over a piece of its kind.
    Pieces getDisplayItems() const;

    // The functions below ignore cosmetic pieces.
    CharacterStats getStats() const;
    // The bonuses of the pieces, then those of the sets.
    GameModifiers getModifiers() const;
    // What the sets give for as many of their pieces as are worn.
    std::vector<EquipmentSetBonusRef> getEquippedSetBonuses() const;
    int getEquipmentSetCount(const EquipmentSetRef& set) const;
    // Whether the member of a set is worn: itself, one of its upgrades, or a piece that stands for it.
    bool getItemSetEquipped(const EquipmentRef& member) const;

    // A null item empties the slot. Returns false for a piece that fits no slot.
    bool setEquipmentSlot(const Ref<EquipmentRef>& piece, int slot) { return put(_equipmentSlots, piece, slot); }
    bool setCosmeticSlot(const Ref<EquipmentRef>& piece, int slot) { return put(_cosmeticSlots, piece, slot); }
    void setEquipmentSlots(const Pieces& pieces);

private:
    static Ref<EquipmentRef> pieceIn(const Pieces& pieces, int slot);
    bool put(Pieces& pieces, const Ref<EquipmentRef>& piece, int slot);
    std::vector<Ref<EquipmentSetRef>> getEquippedSets() const;

    Pieces _equipmentSlots, _cosmeticSlots;
};
