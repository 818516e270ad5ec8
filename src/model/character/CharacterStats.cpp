/*
 * Sums, compares and adds the three stats, doing the arithmetic in double so that it can't
 * overflow an int before Util::saturated brings it back.
 */
#include "model/character/CharacterStats.h"

#include "model/language/LanguageLink.h"
#include "model/utility/Saturated.h"

std::string CharacterStats::getStatName(int stat) {
    // Indexed by Stat, so the order must match the enum.
    constexpr TextKey NAMES[] = {lang::STAT_POWER, lang::STAT_STAMINA, lang::STAT_AGILITY};
    return NAMES[stat]();
}

int CharacterStats::total() const {
    return Util::saturated(double(power) + stamina + agility);
}

Stat CharacterStats::getHighestStat() const {
    if (power >= stamina && power >= agility)
        return STAT_POWER;
    return stamina >= agility ? STAT_STAMINA : STAT_AGILITY;
}

void CharacterStats::balance(int stats) {
    int& stat = stamina > power && stamina > agility ? stamina : agility > power && agility > stamina ? agility : power;
    // With 5, 9 and 4 and a target of 20, stamina becomes 9 + 20 - 18 = 11.
    stat = Util::saturated(double(stat) + stats - total());
}

CharacterStats& CharacterStats::operator+=(const CharacterStats& other) {
    power = Util::saturated(double(power) + other.power);
    stamina = Util::saturated(double(stamina) + other.stamina);
    agility = Util::saturated(double(agility) + other.agility);
    return *this;
}
