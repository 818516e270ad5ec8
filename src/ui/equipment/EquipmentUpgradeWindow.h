// Lists the ways in which a piece of equipment can be upgraded.
#pragma once

#include "ui/craft/RecipeTile.h"
#include "ui/game/GameSpriteWindow.h"

class EquipmentUpgradeWindow : public GameSpriteWindow {
public:
    explicit EquipmentUpgradeWindow(const Ref<ItemRef>& piece);

private:
    void checkTutorial();

    ListView& list = placeList(RecipeTile::listOptions());
};
