// Raises a mount by one rank at a time, and shows beforehand what that brings. It closes at the highest rank.
#pragma once

#include "model/mount/MountData.h"
#include "ui/craft/CostPanel.h"
#include "ui/game/GameSpriteWindow.h"

class MountUpgradeWindow : public GameSpriteWindow {
public:
    explicit MountUpgradeWindow(const Ref<MountData>& mount);

    void update() override;

private:
    int rankMax() const { return _mount->mountRef->mountRarityRef->rankMax(); }
    void showPreview();
    void onUpgrade();

    const Ref<MountData> _mount;
    CostPanel& upgrade;
};
