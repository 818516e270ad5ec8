// The heads-up bar of rooms and dungeons: five buttons at the bottom right; the portrait, the daily quests and the
// timed bonuses at the bottom left.
#pragma once

#include "ui/menu/MenuButton.h"

class GameTimeTile;

class MenuInterface : public GameSprite {
public:
    MenuInterface();
    ~MenuInterface() override;

    // Shows the first tutorial step that is due on one of the buttons. Returns whether it did.
    bool checkTutorial();
    // Looks at every button's requirement again.
    void updateRestrictions();
    void clear() override;

private:
    void layOut();
    void updateModifierTiles();
    void placeModifierTiles();

    const Ref<MenuButton> _guildTile, _shopTile, _dailyQuestTile, _characterTile;
    // From right to left.
    const std::vector<Ref<MenuButton>> _row;
    // The daily bonus first, visible or not, then the effects of consumables.
    std::vector<Ref<GameTimeTile>> _modifierTiles;
};
