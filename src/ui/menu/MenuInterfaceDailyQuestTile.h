// The button of the daily quests, with their number and a mark when one is new or done.
#pragma once

#include "ui/menu/MenuButton.h"

class MenuInterfaceDailyQuestTile : public MenuButton {
public:
    MenuInterfaceDailyQuestTile();

    void update() override;
};
