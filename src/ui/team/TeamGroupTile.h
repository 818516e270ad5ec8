// The heading above each group of a team's slots.
#pragma once

#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "ui/game/GameSpriteContainer.h"

class TeamGroupTile : public GameSpriteContainer {
public:
    // Groups count from 1.
    explicit TeamGroupTile(int group) : GameSpriteContainer("team/TeamGroupTile") {
        showText("groupTxt", lang::UI_GROUP_COUNT({Util::numberFormat(group)}));
    }
};
