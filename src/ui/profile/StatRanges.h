// Colours the numbers in the rows of a list: in each column green for the highest, and red for the lowest.
#pragma once

#include <climits>
#include <string>
#include <vector>

#include "model/character/CharacterStats.h"
#include "runtime/base/Object.h"

class CharacterData;

// One column of the list.
struct NumberRange {
    void include(int number);
    // Returns the number as HTML. It must be within the range.
    std::string colored(int number) const;

    int lowest = INT_MAX, highest = INT_MIN;
};

struct StatRanges {
    StatRanges() = default;
    explicit StatRanges(const std::vector<Ref<CharacterData>>& players);

    void include(const CharacterStats& stats);

    NumberRange level, power, stamina, agility;
};
