// The rankings of the events of one type that have started, with the player's or the guild's own standing above.
#pragma once

#include <map>

#include "dalcs/LeaderboardDALC.h"
#include "model/leaderboard/EventLeaderboardData.h"
#include "ui/leaderboard/RankingWindow.h"

class EventRef;

class EventLeaderboardWindow : public RankingWindow {
public:
    // Opens on the event of `eventID`, or else on the one that started last.
    EventLeaderboardWindow(int eventType, int eventID, LeaderboardDALC::Type leaderboardType);

private:
    // Null if no event of the type has started.
    const EventRef* getEventRef() const;
    void showChoice() override;
    void onPage(const Message& reply);
    void showPage(const EventLeaderboardData& page);
    void showStanding(int rank, double value);

    const int _eventType;
    const LeaderboardDALC::Type _leaderboardType;
    // By event id. A page that has arrived is not asked for again.
    std::map<int, EventLeaderboardData> _pages;
};
