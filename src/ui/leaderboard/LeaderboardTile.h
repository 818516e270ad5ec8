// A row of any ranking. The player's own is marked; another player's opens his profile.
#pragma once

#include "ui/game/ClickTile.h"

struct LeaderboardData;

class LeaderboardTile : public ClickTile {
public:
    static constexpr double HEIGHT = 50;

    // `value` is the row's, in the unit that players see.
    LeaderboardTile(const LeaderboardData& data, double value);
};
