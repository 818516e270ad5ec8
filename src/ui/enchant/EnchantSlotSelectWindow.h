// Asks into which slot an enchant goes. It sends Event::SELECT and stays open.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class EnchantSlotSelectWindow : public GameSpriteWindow {
public:
    EnchantSlotSelectWindow();

    int selectedSlot() const { return _selectedSlot; }

private:
    int _selectedSlot = -1;
};
