// The actions of the item tooltip, one row for each ItemTooltip::Type.
#pragma once

#include "model/language/TextKey.h"
#include "ui/game/GameItemSprite.h"

struct ItemAction {
    // What becomes of the tooltip.
    enum After { STAY, CLOSE, REBUILD };

    TextKey label;
    bool (*offered)(const ItemTooltipSubject& subject);
    After (*run)(const ItemTooltipSubject& subject);

    // The row of TYPE_NONE for a number that is no type.
    static const ItemAction& of(int type);
};
