// Offers a dungeon's treasure for watching an advert, and lets the player switch such offers off.
#pragma once

#include "ui/dungeon/DungeonObjectWindow.h"

class CheckBox;

class DungeonAdWindow : public DungeonObjectWindow {
public:
    DungeonAdWindow(Dungeon& dungeon, DungeonObject& object);

    // Stores the check box.
    void remove() override;

private:
    void act() override;
    void decline() override;
    void setWatching(bool watching);

    bool _watching = false;

    CheckBox& disableBox;
};
