// A character's progress on the zone map, derived from how often each node was completed at each difficulty.
#pragma once

#include <map>
#include <vector>

#include "runtime/base/Object.h"

class Message;
class ZoneNodeDifficultyRef;
class ZoneRef;

class Zones : public Object {
public:
    explicit Zones(const Message& record);

    int getNodeCompleteCount(int zoneID, int difficulty, int nodeID) const;
    int getCompleteCount(const ZoneNodeDifficultyRef& entry) const;
    // For Character::addCompletion().
    void addCompletion(const ZoneNodeDifficultyRef& entry);

    // Return false for zones and nodes that the map does not have.
    bool zoneIsCompleted(int zoneID) const;
    bool zoneIsUnlocked(int zoneID) const;
    bool nodeIsCompleted(int zoneID, int nodeID) const;
    // A completed place that cannot be entered again is no longer unlocked.
    bool nodeIsUnlocked(int zoneID, int nodeID) const;
    bool nodeDifficultyIsUnlocked(const ZoneNodeDifficultyRef& entry) const;

    // One for each difficulty at which a repeatable place is completed.
    int getZoneStars(const ZoneRef& zone) const;
    int getTotalStars() const;

    // Returns 0 if no zone has been completed.
    int getHighestCompletedZoneID() const;
    bool getFirstNodeCompleted() const;

private:
    // By zone and difficulty; for each place, how often.
    std::map<std::pair<int, int>, std::vector<int>> _completes;
};
