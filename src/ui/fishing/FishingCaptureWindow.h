// Announces a catch, and then shows the items that it has brought.
#pragma once

#include "model/item/ItemData.h"
#include "ui/game/GameSprite.h"

struct FishingCatch;

// Adds the items to the inventory. The window opens only while the player still fishes.
void receiveCatch(const FishingCatch& result);

class FishingCaptureWindow : public GameSprite {
public:
    explicit FishingCaptureWindow(const FishingCatch& result);

    void center() override;

private:
    void created() override;
    void showWeight(int weight);
    void close();

    const ItemDatas _items;
};
