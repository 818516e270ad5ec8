// The stats that count in a battle: power, stamina and agility.
#pragma once

#include <string>

enum Stat : int { STAT_POWER, STAT_STAMINA, STAT_AGILITY };

struct CharacterStats {
    int power = 0, stamina = 0, agility = 0;

    static std::string getStatName(int stat);

    int total() const;
    // The highest stat; the first one in a tie.
    Stat getHighestStat() const;
    // Makes the total equal `stats` by adjusting the strictly highest stat, or power if there is none.
    void balance(int stats);

    int& operator[](Stat stat) { return stat == STAT_POWER ? power : stat == STAT_STAMINA ? stamina : agility; }
    int operator[](Stat stat) const { return stat == STAT_POWER ? power : stat == STAT_STAMINA ? stamina : agility; }
    CharacterStats& operator+=(const CharacterStats& other);
    bool operator==(const CharacterStats&) const = default;
};
