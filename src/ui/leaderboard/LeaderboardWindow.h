// The standing rankings of the game, one at a time. Each choice asks the server anew.
#pragma once

#include "ui/leaderboard/RankingWindow.h"

class LeaderboardWindow : public RankingWindow {
public:
    LeaderboardWindow();

private:
    void showChoice() override;
};
