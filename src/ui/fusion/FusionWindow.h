// Lists all fusions: first those whose recipe the player has, then the rarest.
#pragma once

#include "ui/craft/RecipeTile.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/RarityFilter.h"

class FusionWindow : public GameSpriteWindow {
public:
    FusionWindow();

private:
    void showRecipes();

    RarityFilter& filter;
    ListView& list = placeList(RecipeTile::listOptions());
};
