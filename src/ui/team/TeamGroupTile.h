// The heading above each group of a team's slots.
#pragma once

#include "model/language/TextKey.h"
#include "model/utility/Numbers.h"
#include "ui/game/GameSpriteContainer.h"

class TeamGroupTile : public GameSpriteContainer {
public:
    // Groups count from 1.
    explicit TeamGroupTile(int group) : GameSpriteContainer("team/TeamGroupTile") {
        showText("groupTxt", "ui_group_count"_text({Util::numberFormat(group)}));
    }
};
