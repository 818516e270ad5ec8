/*
 * Reads where a performer goes for an ability, and the moves there and back. Both moves use the
 * same attribute names behind different prefixes, so one function reads them.
 */
#include "model/ability/AbilityPositionRef.h"

#include "model/book/TypeNames.h"

namespace {

// The prefix "start" reads startAnimation, startSpeed, startSpeedScale and startDelay. The values
// fill the fields of Move by position, so their order must match the struct.
AbilityPositionRef::Move readMove(const XMLReader& row, const std::string& prefix) {
    const auto value = [&](const char* name) { return row[(prefix + name).c_str()]; };
    return {value("Animation").text(), value("Speed").real(), value("SpeedScale").flagWord(true),
            value("Delay").real()};
}

}  // namespace

AbilityPositionRef::AbilityPositionRef(int id, const XMLReader& row)
    : id(id),
      type(getType(row["type"].written)),
      offset(row["offset"].point()),
      start(readMove(row, "start")),
      end(readMove(row, "end")) {}

// POSITION_NONE has no word here, as it stands for whatever the table lacks. A new position needs
// an entry, or its word is read as none.
AbilityPositionRef::Type AbilityPositionRef::getType(std::string_view word) {
    static constexpr TypeName NAMES[] = {
        {"center", POSITION_CENTER},
        {"target", POSITION_TARGET},
        {"targetfront", POSITION_TARGET_FRONT},
        {"targetback", POSITION_TARGET_BACK},
        {"enemyteamcenter", POSITION_ENEMY_TEAM_CENTER},
        {"enemyteamfront", POSITION_ENEMY_TEAM_FRONT},
        {"enemyteamback", POSITION_ENEMY_TEAM_BACK},
        {"enemyteamtop", POSITION_ENEMY_TEAM_TOP},
        {"enemyteambottom", POSITION_ENEMY_TEAM_BOTTOM},
        {"selfteamcenter", POSITION_SELF_TEAM_CENTER},
        {"selfteamfront", POSITION_SELF_TEAM_FRONT},
        {"selfteamback", POSITION_SELF_TEAM_BACK},
        {"selfteamtop", POSITION_SELF_TEAM_TOP},
        {"selfteambottom", POSITION_SELF_TEAM_BOTTOM},
    };
    return Type(typeNumber(NAMES, word));
}
