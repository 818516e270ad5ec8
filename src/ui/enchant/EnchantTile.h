// One of the six slots for enchants. Slots that the player's level has not unlocked show the level that does.
#pragma once

#include "model/enchant/Enchants.h"
#include "ui/game/GameItemSprite.h"

class EnchantTile : public GameItemSprite {
public:
    enum Mode {
        READ_ONLY,
        // A press lets the player fill or change the slot.
        CHANGEABLE,
        // A press sends Event::SELECT.
        SELECTABLE
    };

    EnchantTile(int slot, const Ref<EnchantData>& enchant, Mode mode);

    const int slot;

    // Null for an empty slot.
    void setEnchant(const Ref<EnchantData>& enchant);
    // Offers the player's enchants for this slot.
    void showChangeableEnchants(GameScreen* parent);
    // Puts an enchant into the slot; CharacterDALC::NONE empties it.
    void doEnchantEquip(std::int64_t uid);

private:
    bool locked() const;
    int levelReq() const;
    void choose();

    const Mode _mode;
};
