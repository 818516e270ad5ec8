// The player's character sheet: what the character wears, its bag, and the ways to its stats, runes and enchants.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class CharacterEquipmentPanel;
class CharacterInventoryPanel;

class CharacterWindow : public GameSpriteWindow {
public:
    CharacterWindow();

    void checkTutorial();

private:
    void wireButtons();
    void listenToCharacter();
    void updateStats();
    void updatePoints();
    void updateEquipment();
    void showAbilities();

    CharacterInventoryPanel& inventory;
    CharacterEquipmentPanel& equipment;
    DisplayObject& pointsBtn = part<DisplayObject>("pointsBtn");
};
