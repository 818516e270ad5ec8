// Where a combatant goes to perform an ability, and how it gets there and back.
#pragma once

#include "model/xml/XMLReader.h"

class AbilityPositionRef : public Object {
public:
    enum Type : int {
        POSITION_NONE,
        POSITION_CENTER,
        POSITION_TARGET,
        POSITION_TARGET_FRONT,
        POSITION_TARGET_BACK,
        POSITION_ENEMY_TEAM_CENTER,
        POSITION_ENEMY_TEAM_FRONT,
        POSITION_ENEMY_TEAM_BACK,
        POSITION_ENEMY_TEAM_TOP,
        POSITION_ENEMY_TEAM_BOTTOM,
        POSITION_SELF_TEAM_CENTER,
        POSITION_SELF_TEAM_FRONT,
        POSITION_SELF_TEAM_BACK,
        POSITION_SELF_TEAM_TOP,
        POSITION_SELF_TEAM_BOTTOM
    };

    struct Move {
        // Loops during the move; if empty, the ability's own animation plays.
        std::string animation;
        // Seconds for each 300 pixels with `speedScale`, otherwise for the whole move.
        double speed;
        bool speedScale;
        // Seconds before the move starts.
        double delay;
    };

    AbilityPositionRef(int id, const XMLReader& row);

    // In any case; POSITION_NONE for an unknown word.
    static Type getType(std::string_view word);

    const int id;
    const Type type;
    const Point offset;
    // The way there and the way back.
    const Move start, end;
};
