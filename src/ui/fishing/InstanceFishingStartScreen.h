// The first screen of a fishing turn: rod, bobber and bait, each of which can be changed.
#pragma once

#include "model/date/Deadline.h"
#include "model/item/ItemData.h"
#include "ui/fishing/InstanceFishingScreen.h"

class SaveState;

class InstanceFishingStartScreen : public InstanceFishingScreen {
public:
    explicit InstanceFishingStartScreen(InstanceFishingInterface& controller);

    void update() override;

private:
    using Save = void (SaveState::*)(int charID, const int& itemID);

    void act() override;
    void onInventoryChange();
    void showPiece(const std::string& name, const Ref<ItemRef>& piece, const ItemDatas& choices, Save save);
    void choose(const ItemDatas& choices, Save save);

    // The next start or end of a contest, without which nobody fishes.
    const Ref<Deadline> _contestChange = make<Deadline>();
};
