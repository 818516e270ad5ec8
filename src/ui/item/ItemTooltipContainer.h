// One card of the item tooltip: picture, name, kind, stats, description and action. It is built once.
#pragma once

#include "ui/game/GameItemSprite.h"

class ItemTooltipContainer : public GameSprite {
public:
    explicit ItemTooltipContainer(const ItemTooltipSubject& subject);

    bool offersAction() const { return _offered; }
    // Points the guide at the button, if one of its steps is due.
    void checkTutorial();

private:
    // Each lays its parts out from `top` and returns where they end.
    double showHead(const ItemTooltipSubject& subject);
    double showStats(const ItemTooltipSubject& subject, double top);
    double showDescription(const ItemTooltipSubject& subject, double top);
    double showAction(double top);
    void showPicture(const ItemTooltipSubject& subject);

    const int _type;
    const bool _offered;

    DisplayObject& selectBtn = part<DisplayObject>("selectBtn");
};
