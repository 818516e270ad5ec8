// The interface around the scene: the menu bar, room buttons, currencies, the chat and battle tiles, the banner.
#pragma once

class MenuContainer;

// Shows what belongs to the present scene and room mode, and hides the rest. Call it after either has changed.
void updateHud();
// Valid while a character is logged in.
MenuContainer& menuContainer();

// Rows of the check chain: each shows the first tutorial step that is due on its buttons, and returns whether it did.
bool checkMenuTutorial();
bool checkRoomTutorial();
