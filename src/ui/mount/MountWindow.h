// One of the player's mounts: its stats, ability and bonuses, and the ways to ride, reroll, upgrade or release it.
#pragma once

#include "model/mount/MountData.h"
#include "ui/craft/CostPanel.h"
#include "ui/game/GameSpriteWindow.h"

class MountWindow : public GameSpriteWindow {
public:
    // The stats are those at `tier`.
    MountWindow(const Ref<MountData>& mount, int tier);

    void update() override;

private:
    bool ridden() const;
    void showAbility();
    void checkTutorial();
    void ride(std::int64_t uid);
    void onRelease();
    void onReroll();
    void onUpgrade();

    const Ref<MountData> _mount;
    const int _tier;
    CostPanel& reroll;
};
