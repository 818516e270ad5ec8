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

    // Null if the table has none.
    const Ref<ItemRef> _key;
};
