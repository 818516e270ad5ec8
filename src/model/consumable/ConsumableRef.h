// An item that is used up: a key, a potion, a box of loot, a timed bonus, or a change of the character.
#pragma once

#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class ConsumableRef : public ItemRef {
public:
    enum ConsumableType : int {
        CONSUMABLE_TYPE_KEY = 1,
        CONSUMABLE_TYPE_HEALING_POTION,
        CONSUMABLE_TYPE_REVIVE_POTION,
        CONSUMABLE_TYPE_LOOT,
        CONSUMABLE_TYPE_MODIFIERS,
        CONSUMABLE_TYPE_SKIN_COLOR,
        CONSUMABLE_TYPE_STAT_RESET,
        CONSUMABLE_TYPE_SUPER_POTION,
        CONSUMABLE_TYPE_CUSTOMIZE,
        CONSUMABLE_TYPE_AD
    };

    ConsumableRef(int id, const XMLReader& row);

    static int getConsumableType(std::string_view word);

    // 0 for an unknown type.
    const int consumableType;
    // How long the bonuses last, in milliseconds.
    const double duration;
    // The currency that it refills; 0 for none.
    const int currencyID;
    // How the window of a box's contents shows them: whether it opens at all, with quantities, with a comparison to
    // what the player wears, and whether what the player owns looks like the rest.
    const bool viewable, displayQty, displayCompare, displayUnlocked;
    // Whether it is used as soon as the player has it.
    const bool forceConsume;
    const GameModifiers modifiers;

    // The text that replaces the description in the contents window.
    std::string summary() const;
    // Whether it can be used outside of battles and dungeons.
    bool inventoryUsable() const;
    int subtype() const override { return consumableType; }
    bool hasContents() const override { return viewable && consumableType == CONSUMABLE_TYPE_LOOT; }

private:
    const std::string _summary;
};
