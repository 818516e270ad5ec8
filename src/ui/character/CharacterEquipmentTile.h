// One slot of the equipment panel.
#pragma once

#include "model/character/CharacterData.h"
#include "ui/game/GameSprite.h"

class ItemIcon;
class ItemRef;

// What the slots of equipment and of the mount share: an item tile with its mark.
class CharacterSlotTile : public GameSprite {
protected:
    CharacterSlotTile(const Ref<CharacterData>& characterData, bool editable);

    // `cosmetic` is the look worn over the item. With `available`, an empty editable slot shows that it can be filled.
    void showItem(const Ref<ItemRef>& item, const Ref<ItemRef>& cosmetic, bool available);
    // Opens the window that fills the slot.
    virtual void choose() = 0;

    const Ref<CharacterData> _characterData;
    ItemIcon& icon;

private:
    void onClick();

    const bool _editable;
};

class CharacterEquipmentTile : public CharacterSlotTile {
public:
    CharacterEquipmentTile(int slot, const Ref<CharacterData>& characterData, bool editable);

    void update() override;

private:
    void choose() override;

    const int _slot;
};

class CharacterMountTile : public CharacterSlotTile {
public:
    CharacterMountTile(const Ref<CharacterData>& characterData, bool editable)
        : CharacterSlotTile(characterData, editable) {}

    void update() override;

private:
    void choose() override;
};
