// The stable: the boarded familiars, which the player can release from his own.
#pragma once

#include "model/familiar/FamiliarStable.h"
#include "model/item/ItemData.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"

class ItemIcon;

class FamiliarStableWindow : public GameSpriteWindow {
public:
    // Only the player's own stable is `changeable`.
    explicit FamiliarStableWindow(const Ref<FamiliarStable>& stable, bool changeable = false);

private:
    void showStable(const FamiliarStable& stable);
    Ref<ItemIcon> makeTile(const ItemData& boarded);
    void release(const ItemRef& familiar);
    void onHelp();

    const bool _changeable;
    ListView& list = addItemCells(placeList(itemGrid()));
};
