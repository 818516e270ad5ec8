// Pieces of equipment that belong together. Whoever wears several of them gets bonuses.
#pragma once

#include "model/equipment/EquipmentRef.h"

struct EquipmentSetBonusRef {
    explicit EquipmentSetBonusRef(const XMLReader& bonus);

    // How many pieces it takes.
    int count;
    Abilities abilities;
    GameModifiers modifiers;

    // Empty when it has none.
    std::string desc() const;
    bool getBonusEnabled(int worn) const { return worn >= count; }
    // The bonuses whose values fill the description.
    Ref<AbilityRef> getFirstAbility() const;

private:
    std::string _desc;
};

class EquipmentSetRef : public BaseRef {
public:
    EquipmentSetRef(int id, const XMLReader& row);

    // The font size of its lines in tooltips.
    const int textSize;
    const Ref<RarityRef> rarityRef;
    const std::vector<Ref<EquipmentRef>> equipment;
    const std::vector<EquipmentSetBonusRef> bonuses;

    std::string coloredName() const { return getEnabledColor(name(), true); }
    // In the colour of the rarity, or grey for what is not worn.
    std::string getEnabledColor(const std::string& text, bool equipped) const;
};
