// The three best of an event that is over, in stone. A press on them goes to the object of the room that shows them.
#pragma once

#include "model/leaderboard/LeaderboardData.h"
#include "ui/game/GameSprite.h"

class EventStatues : public GameSprite {
public:
    // The best first. The place of a missing row, or of one without a profile, stays empty.
    explicit EventStatues(const LeaderboardDatas& leaders);
};
