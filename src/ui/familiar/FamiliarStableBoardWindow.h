// Lets the player board familiars from the inventory, one copy at a time. One that runs out keeps its place, greyed.
#pragma once

#include "model/familiar/FamiliarBook.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"

class FamiliarStableBoardWindow : public GameSpriteWindow {
public:
    FamiliarStableBoardWindow();

private:
    void board(const FamiliarRef& familiar);
    void updateTiles();

    ItemIcon::Tiles _tiles;
};
