// The base of sprites that show an item. It opens the item's tooltip: with a mouse while the pointer is over it, on
// phones from a tap until the next press elsewhere.
#pragma once

#include "model/character/CharacterData.h"
#include "model/equipment/Equipment.h"
#include "model/item/ItemRef.h"
#include "ui/game/GameSpriteContainer.h"

class MouseEvent;

struct ItemTooltipOptions {
    int qty = 1;
    // Selects the actions that the tooltip offers.
    int type = 0;
    // The object beside which the tooltip appears; by default the sprite.
    Weak<DisplayObject> target = {};
    // The MountData, EnchantData or GuildShopRef that the item stands for.
    Ref<Object> data = {};
    // The enchant slot to compare with.
    int index = -1;
    // Also shows the item that the player wears in the same slot.
    bool compare = true;
    // If false, the action is not carried out, and the sprite is only notified that its item was chosen.
    bool trigger = true;
    // Shows a familiar's stats with one more copy in the stable.
    bool boarding = false;
};

// All that a tooltip is built from.
struct ItemTooltipSubject : ItemTooltipOptions {
    Ref<ItemRef> itemRef, cosmeticRef;
    // Whose item it is; null for the player's.
    Ref<Equipment> equipment;
    Ref<CharacterData> characterData;
    // Gets the ItemEvents, and a click on it runs the action. Null for the target.
    Weak<DisplayObject> listener;

    // Null if the item, or the data, is of another class.
    template <class T>
    T* itemAs() const {
        return dynamic_cast<T*>(itemRef.get());
    }
    template <class T>
    T* dataAs() const {
        return dynamic_cast<T*>(data.get());
    }
};

class GameItemSprite : public GameSpriteContainer {
public:
    using GameSpriteContainer::GameSpriteContainer;

    // A null item disables the tooltip.
    void setItemTooltip(const Ref<ItemRef>& itemRef, const ItemTooltipOptions& options = {});
    void clearItemTooltip() { setItemTooltip(nullptr); }
    void setItemTooltipType(int type) { _subject.type = type; }
    void setItemTooltipQty(int qty) { _subject.qty = qty; }
    void setItemTooltipData(const Ref<Object>& data) { _subject.data = data; }
    // Sets the cosmetic that is shown over the item.
    void setCosmeticTooltip(const Ref<ItemRef>& cosmeticRef) { _subject.cosmeticRef = cosmeticRef; }
    // The item's owner, and the equipment in which the pieces of its set are counted.
    void setCharacterTooltip(const Ref<CharacterData>& characterData) { _subject.characterData = characterData; }
    void setEquipment(const Ref<Equipment>& equipment) { _subject.equipment = equipment; }

    const Ref<ItemRef>& itemRef() const { return _subject.itemRef; }
    const ItemTooltipSubject& tooltipSubject() const { return _subject; }

private:
    void showTooltip();
    void hideTooltip();
    void onTap();
    void onPressAnywhere(const MouseEvent& event);
    void closeAfterTap();

    ItemTooltipSubject _subject;
};
