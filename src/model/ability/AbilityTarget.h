// Whom the player may choose as the target of an ability.
#pragma once

#include <string_view>

struct AbilityTarget {
    enum Type : int {
        TYPE_NONE,
        TYPE_ALL,
        TYPE_SELF,
        TYPE_SELF_FRONT,
        TYPE_SELF_BACK,
        TYPE_SELF_TEAM,
        TYPE_SELF_TEAM_OTHERS,
        TYPE_ENEMY_FRONT,
        TYPE_ENEMY_BACK,
        TYPE_ENEMY_TEAM,
        TYPE_ENEMY_TEAM_OTHERS,
        TYPE_SELECT,
        TYPE_SELECT_TEAM,
        TYPE_SELECT_TEAM_OTHERS
    };

    // In any case; TYPE_NONE for an unknown word.
    static Type getType(std::string_view word);
};
