// One row of the daily quests: the task and its first reward, with the progress or the button that claims the loot.
#pragma once

#include "model/daily/DailyQuestData.h"
#include "ui/game/GameSpriteContainer.h"

class DailyQuestTile : public GameSpriteContainer {
public:
    explicit DailyQuestTile(const DailyQuestData& questData);

    const DailyQuestData questData;
    DisplayObject& lootBtn = part<DisplayObject>("lootBtn");

    void loadAssets() override;

private:
    void showProgress();
};
