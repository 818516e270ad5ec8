// One day of the calendar of login rewards: behind the player, to be claimed now, or ahead.
#pragma once

#include "model/daily/DailyRewardBook.h"
#include "ui/game/GameItemSprite.h"

class DailyRewardTile : public GameItemSprite {
public:
    explicit DailyRewardTile(const Ref<DailyRewardRef>& rewardRef);

    void loadAssets() override;

private:
    const Ref<DailyRewardRef> _rewardRef;
};
