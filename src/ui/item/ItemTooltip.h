// The one tooltip of items: the item's card, the card of what the player wears in its place, and at most one action.
// Tiles open it by themselves (see GameItemSprite.h); what the actions do stands in ItemActions.cpp.
#pragma once

#include "ui/game/GameItemSprite.h"

class ItemTooltipContainer;

class ItemTooltip : public GameSprite {
public:
    enum Type : int {
        TYPE_NONE,
        TYPE_EQUIP,
        TYPE_UNEQUIP,
        TYPE_CHANGE,
        TYPE_BUY,
        TYPE_SELL,
        TYPE_USE,
        TYPE_VIEW,
        TYPE_EXCHANGE,
        TYPE_UPGRADE,
        TYPE_SELECT,
        TYPE_DESELECT,
        TYPE_REFORGE,
        TYPE_RELEASE,
        TYPE_IDENTIFY,
        TYPE_TRADE,
        TYPE_SUMMON,
        TYPE_AD,
        TYPE_COUNT
    };

    explicit ItemTooltip(const ItemTooltipSubject& subject);
    ~ItemTooltip() override;

    // The label of an action's button, and the hint that stands for it with a mouse.
    static std::string getTypeName(int type);
    static std::string getTypeDesc(int type);

    const ItemTooltipSubject& subject() const { return _subject; }
    // Shows once the tooltip is rebuilt.
    void setType(int type) { _subject.type = type; }
    // Stands beside the target and adds the worn item's card.
    void placeBeside(const DisplayObject& target);
    void checkTutorial();
    void execute();

private:
    void checkEquipped(bool flipped, double gap);
    void checkTarget();

    ItemTooltipSubject _subject;
    const Ref<ItemTooltipContainer> _itemContainer;
};

// Replaces the open tooltip. Without an item, or a target on the stage, it only closes that.
void showItemTooltip(const ItemTooltipSubject& subject);
// These four do nothing while no tooltip is open.
void hideItemTooltip();
void updateItemTooltip();
void setItemTooltipType(int type);
void executeItemTooltip();
// Returns the open tooltip, or null.
ItemTooltip* itemTooltip();

// The action of an item that the player owns. With `worn`, the piece that the player wears offers TYPE_UNEQUIP.
ItemTooltip::Type getItemTooltipType(const ItemRef& item, bool worn = false);
// Whether the shop gives the item for an advert now.
bool getShopAdFlag(const ItemRef& item);
