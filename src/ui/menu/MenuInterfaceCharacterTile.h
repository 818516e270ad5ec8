// The player's portrait with name, level and experience, and marks for points to spend and better equipment.
#pragma once

#include "ui/menu/MenuButton.h"

class MenuInterfaceCharacterTile : public MenuButton {
public:
    MenuInterfaceCharacterTile();

    void update() override;

private:
    void updateProgress();
    void updateName();
    void updateFigure();
};
