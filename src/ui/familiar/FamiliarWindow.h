// One familiar: its figure, its stats beside the player's, its bonuses, and its abilities, which it performs at a
// press.
#pragma once

#include "model/assets/Asset.h"
#include "model/familiar/FamiliarBook.h"
#include "ui/ability/AbilityListTile.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

class FamiliarWindow : public GameSpriteWindow {
public:
    explicit FamiliarWindow(const Ref<FamiliarRef>& familiar);

private:
    void onFigureLoaded();
    void perform(const AbilityRef& ability);
    void enableAbilities(bool enabled);

    const Ref<FamiliarRef> _familiar;
    // Null for a familiar without art.
    const Ref<Asset> _figure;
    ListView& list = placeList({.rowHeight = AbilityListTile::PITCH});
};
