// A locked treasure: the player opens it with a key, buys one first, or declines.
#pragma once

#include "ui/dungeon/DungeonObjectWindow.h"

class ItemRef;

class DungeonTreasureWindow : public DungeonObjectWindow {
public:
    DungeonTreasureWindow(Dungeon& dungeon, DungeonObject& object);
    ~DungeonTreasureWindow() override;

private:
    void update() override;
    void act() override;
    int keysOwned() const;
    std::string keyName() const;

    // The item that opens locked treasures; null if the game has none.
    const Ref<ItemRef> _key;
};
