// The button that steps through the playback speeds of a battle, and remembers the choice for the character.
#pragma once

#include "ui/menu/MenuButton.h"

class BattleField;

class BattleSpeedTile : public MenuButton {
public:
    explicit BattleSpeedTile(BattleField& field);

private:
    void doClick() override;
    void setSpeed(int index);

    BattleField& _field;
};
