/*
 * Finds the lowest and highest number of each column, then colours numbers by where they lie
 * between them. Include every player before colouring the first row, because a later one can still
 * move the bounds.
 */
#include "ui/profile/StatRanges.h"

#include <algorithm>

#include "model/character/CharacterData.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"

// The bounds start crossed, so the first number sets both: 40 gives 40 to 40, and 25 after it
// gives 25 to 40.
void NumberRange::include(int number) {
    lowest = std::min(lowest, number);
    highest = std::max(highest, number);
}

std::string NumberRange::colored(int number) const {
    return Util::colorString(Util::numberFormat(number), Util::getCurrentColor(highest, number, lowest));
}

StatRanges::StatRanges(const std::vector<Ref<CharacterData>>& players) {
    for (const Ref<CharacterData>& player : players) {
        level.include(player->level);
        include(player->getTotalStats());
    }
}

void StatRanges::include(const CharacterStats& stats) {
    // CharacterStats has no level here, so a caller that adds stats by this method must include
    // the level separately.
    power.include(stats.power);
    stamina.include(stats.stamina);
    agility.include(stats.agility);
}
