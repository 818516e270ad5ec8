// The collection: every familiar that can be had, with silhouettes for those that the player has never owned.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/RarityFilter.h"

enum class Feature;

class FamiliarsWindow : public GameSpriteWindow {
public:
    FamiliarsWindow();

    void update() override;

private:
    // Opens a feature in place of this window, if it is unlocked and the player is in no dungeon.
    void enter(Feature feature, void (*show)(GameScreen* parent));

    RarityFilter& filter;
    ListView& list = addItemCells(placeList(itemGrid()));
};
