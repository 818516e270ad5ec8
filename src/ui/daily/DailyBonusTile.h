// The bonus of the day, with the time left until midnight. It is invisible on a day without one.
#pragma once

#include "model/daily/DailyBonusBook.h"
#include "ui/menu/GameTimeTile.h"

class DailyBonusTile : public GameTimeTile {
public:
    void update() override;

private:
    void onClick() override;

    Ref<DailyBonusRef> _shown;
};
