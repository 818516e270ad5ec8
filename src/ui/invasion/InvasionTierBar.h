// How far the points of all players together have come, with a mark for each tier of rewards.
#pragma once

#include "model/event/InvasionEventBook.h"
#include "ui/game/GameSprite.h"

class InvasionEventTierTile : public GameSprite {
public:
    // `current` is for the highest tier that has been reached.
    InvasionEventTierTile(const InvasionEventRef& event, const InvasionEventTierRef& tier, bool current);
};

class InvasionTierBar : public GameSprite {
public:
    // `event` is null while none runs, and `communityPoints` is -1 while they are unknown.
    InvasionTierBar(const InvasionEventRef* event, double communityPoints);
};
