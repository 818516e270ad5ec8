#include "model/ability/AbilityTarget.h"

#include "model/book/TypeNames.h"

AbilityTarget::Type AbilityTarget::getType(std::string_view word) {
    static constexpr TypeName NAMES[] = {
        {"all", TYPE_ALL},
        {"self", TYPE_SELF},
        {"selffront", TYPE_SELF_FRONT},
        {"selfback", TYPE_SELF_BACK},
        {"selfteam", TYPE_SELF_TEAM},
        {"selfteamothers", TYPE_SELF_TEAM_OTHERS},
        {"enemyfront", TYPE_ENEMY_FRONT},
        {"enemyback", TYPE_ENEMY_BACK},
        {"enemyteam", TYPE_ENEMY_TEAM},
        {"enemyteamothers", TYPE_ENEMY_TEAM_OTHERS},
        {"select", TYPE_SELECT},
        {"selectteam", TYPE_SELECT_TEAM},
        {"selectteamothers", TYPE_SELECT_TEAM_OTHERS},
    };
    return Type(typeNumber(NAMES, word));
}
