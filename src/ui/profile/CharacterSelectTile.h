// One row of a list from which the player picks somebody. Its button sends Event::SELECT; the rest of the row opens
// that player's profile.
#pragma once

#include <array>

#include "model/character/CharacterData.h"
#include "ui/profile/ContactTile.h"

// The highest and the lowest level, power, stamina and agility among the players of a list.
struct StatRanges {
    using Numbers = std::array<int, 4>;
    static Numbers numbersOf(const CharacterData& player);

    explicit StatRanges(const std::vector<Ref<CharacterData>>& players);

    Numbers highest, lowest;
};

// 600 by 60.
class CharacterSelectTile : public ContactTile {
public:
    CharacterSelectTile(const Ref<CharacterData>& characterData, bool online, const std::string& selectText);

    const Ref<CharacterData> characterData;
    DisplayObject& selectBtn;

    // Writes the numbers: green for the best of the list, red for the worst.
    void updateStats(const StatRanges& ranges);
};
