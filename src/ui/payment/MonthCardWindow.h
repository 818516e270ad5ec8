// The month cards: a press buys one, or collects the day's reward of one that the player has.
#pragma once

#include "model/payment/PaymentData.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

class MonthCardWindow : public GameSpriteWindow {
public:
    MonthCardWindow();

private:
    void update() override;
    void select(const PaymentData& card);

    ListView& list = placeList({.rowHeight = 296, .horizontal = true});
};
