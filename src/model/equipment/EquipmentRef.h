// A piece of equipment. An upgraded piece takes its looks, slot and abilities from its source, and has its own stats.
#pragma once

#include "model/equipment/EquipmentAssetRef.h"
#include "model/equipment/EquipmentSubtypeRef.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class EquipmentSetRef;

class EquipmentRef : public ItemRef {
public:
    // The slots of a character.
    enum EquipmentType : int {
        EQUIPMENT_TYPE_NONE,
        EQUIPMENT_TYPE_MAINHAND,
        EQUIPMENT_TYPE_OFFHAND,
        EQUIPMENT_TYPE_HEAD,
        EQUIPMENT_TYPE_BODY,
        EQUIPMENT_TYPE_NECK,
        EQUIPMENT_TYPE_RING,
        EQUIPMENT_TYPE_ACCESSORY,
        EQUIPMENT_TYPE_PET
    };
    static constexpr int EQUIPMENT_TYPE_COUNT = 8;

    EquipmentRef(int id, const XMLReader& row);

    static int getEquipmentType(std::string_view word);
    static std::string getEquipmentTypeName(int type) { return getItemName(ITEM_TYPE_EQUIPMENT, type); }
    static std::string getEquipmentTypeNamePlural(int type) { return getItemNamePlural(ITEM_TYPE_EQUIPMENT, type); }

    const int power, stamina, agility;
    int total() const { return power + stamina + agility; }

    // The values that an upgraded piece inherits from its source.
    struct Build {
        explicit Build(const XMLReader& row);

        int equipmentType;
        std::vector<Ref<EquipmentSubtypeRef>> subtypes;
        Abilities abilities;
        std::vector<EquipmentAssetRef> assets;
        // Pieces of a lower order are put on the figure first.
        int order;
        // Where projectiles, or a fishing line, leave the art of a weapon that is drawn in `art`.
        Point projectileStart(const Rectangle& art) const;
        // From the middle of the art or from its origin, and how far from there.
        bool projectileCenter;
        Point projectileOffset;
    };
    const Build& build() const;
    int equipmentType() const { return build().equipmentType; }
    int subtype() const override { return equipmentType(); }
    const std::vector<Ref<EquipmentSubtypeRef>>& subtypes() const { return build().subtypes; }

    // Its own bonuses, or else those of its source.
    const GameModifiers& modifiers() const;
    // The set that the piece belongs to, or null.
    Ref<EquipmentSetRef> equipmentSet() const;

    // The art of its first piece; null when it has none.
    Ref<Asset> getFirstAsset(bool center = false, double scale = 1, bool withOffset = true) const;
    Ref<Asset> getDisplayAsset(bool center, double scale) override;

    bool hasSubtype(int id) const;
    // Whether both have a subtype in common, or neither has one. Only such a piece can be worn as the look of another.
    bool subtypesMatch(const EquipmentRef& other) const;
    // Whether one is an upgrade of the other, or both share a source.
    bool isRelated(const EquipmentRef* other) const;
    // The subtype that tooltips name in place of the type; null if there is none.
    Ref<EquipmentSubtypeRef> getSubtypeTooltip() const;

private:
    const Build _build;
    const GameModifiers _modifiers;
};
