// The buttons in the lower corners of a battle.
#pragma once

#include "ui/menu/MenuButton.h"

class Battle;
class BattleField;

// Steps through the playback speeds, and remembers the choice for the character.
class MenuInterfaceBattleSpeedTile : public MenuButton {
public:
    explicit MenuInterfaceBattleSpeedTile(BattleField& field);

private:
    void doClick() override;
    void setSpeed(int index);

    BattleField& _field;
};

class MenuInterfaceBattleConsumablesTile : public MenuButton {
public:
    explicit MenuInterfaceBattleConsumablesTile(Battle& battle);
};

class MenuInterfaceBattleFormationTile : public MenuButton {
public:
    explicit MenuInterfaceBattleFormationTile(Battle& battle);
};
