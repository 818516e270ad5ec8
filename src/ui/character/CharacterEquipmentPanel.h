// A character's figure among what it wears and rides, with its level and stats. 290 by 288 from its upper left corner.
#pragma once

#include "model/character/CharacterData.h"
#include "ui/game/GameSprite.h"

class CharacterEquipmentPanel : public GameSprite {
public:
    // Only the player's own is `editable`.
    explicit CharacterEquipmentPanel(const Ref<CharacterData>& characterData, bool editable = false);

    // Redraws the figure, the stats and the slots.
    void update() override;
    void setDisplay(const Ref<CharacterDisplay>& display);
    void setStats(const CharacterStats& stats);

private:
    void showCosmetics(int slot);

    const Ref<CharacterData> _characterData;
    std::vector<GameSprite*> _tiles;
};
