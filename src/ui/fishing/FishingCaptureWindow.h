// Announces a catch. The items that it brings reach the inventory when the window goes.
#pragma once

#include "model/item/ItemData.h"
#include "ui/game/GameSprite.h"

class Character;

class FishingCaptureWindow : public GameSprite {
public:
    // `item` is null if the tables lack it.
    FishingCaptureWindow(const Ref<ItemRef>& item, ItemDatas items, int weight);

    // Keeps the items also if something else closes the window.
    void remove() override;

private:
    void created() override;
    void showWeight(int weight);
    void close();

    ItemDatas _items;
    const Weak<Character> _owner;
};
