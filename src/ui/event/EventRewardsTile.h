// One bracket of an event's rewards: its ranks or its points, and its items.
#pragma once

#include "model/event/EventRef.h"
#include "ui/game/GameSpriteContainer.h"

class EventRewardsTile : public GameSpriteContainer {
public:
    static constexpr double HEIGHT = 92;

    // `displayRank` tells a bracket of ranks from one of points. An `active` one is marked.
    EventRewardsTile(const EventRef& event, const EventRewardRef& reward, bool displayRank, bool active);

    void loadAssets() override;

private:
    const ItemDatas _items;
};
