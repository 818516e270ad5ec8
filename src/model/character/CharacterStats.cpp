#include "model/character/CharacterStats.h"

#include "model/language/LanguageLink.h"

std::string CharacterStats::getStatName(int stat) {
    constexpr TextKey NAMES[] = {lang::STAT_POWER, lang::STAT_STAMINA, lang::STAT_AGILITY};
    return NAMES[stat]();
}

Stat CharacterStats::getHighestStat() const {
    if (power >= stamina && power >= agility)
        return STAT_POWER;
    return stamina >= agility ? STAT_STAMINA : STAT_AGILITY;
}

void CharacterStats::balance(int stats) {
    const int difference = stats - total();
    if (stamina > power && stamina > agility)
        stamina += difference;
    else if (agility > power && agility > stamina)
        agility += difference;
    else
        power += difference;
}

CharacterStats& CharacterStats::operator+=(const CharacterStats& other) {
    power += other.power;
    stamina += other.stamina;
    agility += other.agility;
    return *this;
}
