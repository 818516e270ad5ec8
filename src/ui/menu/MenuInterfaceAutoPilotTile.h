// The switch that lets the party walk and fight by itself. It floats over dungeons and battles.
#pragma once

#include "ui/menu/MenuButton.h"

// Switches the auto-pilot, or tells the player why it is still locked.
void toggleAutoPilot();

class MenuInterfaceAutoPilotTile : public MenuButton {
public:
    MenuInterfaceAutoPilotTile();

    void update() override;
    // Points the button out, once, to a player who has not used it.
    void checkTutorial();

private:
    void doClick() override;
};
