// Tells the publisher's analytics of a dungeon run: once of its start, and once of its end with what it has earned.
#pragma once

#include "model/fernwick/FernwickAnalytics.h"

class Dungeon;

class DungeonReport : public Object {
public:
    explicit DungeonReport(const Dungeon& dungeon);

    void trackStart();
    // Takes one of the COMPLETE_TYPEs. Later calls do nothing.
    void trackEnd(const std::string& endType);

    void addGains(std::int64_t credits, std::int64_t gold);
    // Counts the gold and the credits among the items.
    void addGains(const ItemDatas& items);

private:
    int getHighestTeammateStats() const;

    const Dungeon& _dungeon;
    const PlayReport _play;
    const int _eventID;
    std::int64_t _credits = 0, _gold = 0;
    bool _ended = false;
};
