// The list of a drop-down field's options. Sends Event::SELECT before it closes.
#pragma once

#include <vector>

#include "ui/dropdown/DropdownObject.h"
#include "ui/dropdown/DropdownTile.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

class DropdownWindow : public GameSpriteWindow {
public:
    // The present choice is in sight and cannot be chosen again.
    DropdownWindow(const std::string& name, const std::vector<DropdownObject>& objects, int current = -1);

    // The chosen option; -1 before the choice.
    int selectedIndex() const { return _selectedIndex; }

private:
    void select(int index);

    ListView& list = placeList({.rowHeight = DropdownTile::PITCH});
    int _selectedIndex = -1;
};
