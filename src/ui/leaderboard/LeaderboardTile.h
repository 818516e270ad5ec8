// A row of any ranking. The player's own is marked; another player's opens his profile.
#pragma once

#include "ui/game/ClickTile.h"

struct LeaderboardData;

class LeaderboardTile : public ClickTile {
public:
    static constexpr double HEIGHT = 50;

    // The value is shown divided by `divider`.
    explicit LeaderboardTile(const LeaderboardData& data, double divider = 1);
};
