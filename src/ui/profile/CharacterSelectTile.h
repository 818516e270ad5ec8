// One row of a list from which the player picks somebody. Its button sends Event::SELECT; the rest of the row opens
// that player's profile.
#pragma once

#include "model/character/CharacterData.h"
#include "ui/profile/ContactTile.h"
#include "ui/profile/StatRanges.h"

// 600 by 60.
class CharacterSelectTile : public ContactTile {
public:
    CharacterSelectTile(const Ref<CharacterData>& characterData, bool online, const std::string& selectText);

    const Ref<CharacterData> characterData;
    DisplayObject& selectBtn;

    // Writes the numbers. The ranges must include this player.
    void updateStats(const StatRanges& ranges);
};
