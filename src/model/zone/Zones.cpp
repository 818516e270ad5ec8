/*
 * Keeps how often the player has completed each node, and derives from it what is completed, what
 * is unlocked and how many stars are earned. The counts lie in one vector for each pair of zone
 * and difficulty, indexed by node id. Nothing derived is stored, so addCompletion() takes effect
 * at the next question.
 */
#include "model/zone/Zones.h"

#include <algorithm>

#include "model/zone/ZoneBook.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"

using namespace ServerConstants;

Zones::Zones(const Message& record) {
    for (const Message& entry : record.get(CHARACTER_ZONES))
        _completes.try_emplace({entry.get(ZONE_ID), entry.get(ZONE_DIFFICULTY)}, entry.get(ZONE_NODE_COMPLETES));
}

int Zones::getNodeCompleteCount(int zoneID, int difficulty, int nodeID) const {
    const auto zone = _completes.find({zoneID, difficulty});
    // The vector may be shorter than the zone has nodes: with {2, 0, 1}, node 2 gives 1 and node 3
    // gives 0.
    return zone != _completes.end() && nodeID >= 0 && nodeID < int(zone->second.size()) ? zone->second[nodeID] : 0;
}

int Zones::getCompleteCount(const ZoneNodeDifficultyRef& entry) const {
    return getNodeCompleteCount(entry.zoneID, entry.difficultyRef->id, entry.nodeID);
}

void Zones::addCompletion(const ZoneNodeDifficultyRef& entry) {
    std::vector<int>& completes = _completes[{entry.zoneID, entry.difficultyRef->id}];
    // Grows the vector but does not shrink it, and new places start at 0. With two counts, node 4
    // makes it five long.
    completes.resize(std::max(completes.size(), std::size_t(entry.nodeID) + 1));
    ++completes[entry.nodeID];
}

bool Zones::zoneIsCompleted(int zoneID) const {
    const Ref<ZoneRef> zone = ZoneBook::lookup(zoneID);
    const Ref<ZoneNodeRef> last = zone ? zone->getCompleteNode() : nullptr;
    // A zone without a completing node does not count as completed, so zones that require it stay
    // locked.
    return last && nodeIsCompleted(zoneID, last->id);
}

bool Zones::zoneIsUnlocked(int zoneID) const {
    const Ref<ZoneRef> zone = ZoneBook::lookup(zoneID);
    return zone && std::ranges::all_of(zone->requiredZones, [this](int id) { return zoneIsCompleted(id); });
}

bool Zones::nodeIsCompleted(int zoneID, int nodeID) const {
    const Ref<ZoneDifficultyRef> difficulty = ZoneBook::getFirstDifficultyRef();
    return difficulty && getNodeCompleteCount(zoneID, difficulty->id, nodeID) > 0;
}

bool Zones::nodeIsUnlocked(int zoneID, int nodeID) const {
    const Ref<ZoneRef> zone = ZoneBook::lookup(zoneID);
    const Ref<ZoneNodeRef> node = zone ? zone->getNodeRef(nodeID) : nullptr;
    // A node that cannot be repeated counts as locked again once completed. Whether its zone is
    // unlocked is not asked here; nodeDifficultyIsUnlocked() does that.
    if (!node || (!node->repeatable && nodeIsCompleted(zoneID, nodeID)))
        return false;
    return zone->leadsTo(*node, [this, zoneID](int id) { return nodeIsCompleted(zoneID, id); }) &&
           (node->requiredStars <= 0 || getZoneStars(*zone) >= node->requiredStars);
}

bool Zones::nodeDifficultyIsUnlocked(const ZoneNodeDifficultyRef& entry) const {
    return zoneIsUnlocked(entry.zoneID) && nodeIsUnlocked(entry.zoneID, entry.nodeID) &&
           std::ranges::all_of(entry.requiredDifficulties, [&](int difficulty) {
               return getNodeCompleteCount(entry.zoneID, difficulty, entry.nodeID) > 0;
           });
}

int Zones::getZoneStars(const ZoneRef& zone) const {
    // Each difficulty gives one star however often it was completed: counts of 5, 1 and 0 give 2
    // stars.
    int stars = 0;
    for (const Ref<ZoneNodeRef>& node : zone.nodes())
        if (node->repeatable)
            for (const auto& [difficulty, entry] : node->difficulties)
                stars += getCompleteCount(*entry) > 0;
    return stars;
}

int Zones::getTotalStars() const {
    int stars = 0;
    for (const Ref<ZoneRef>& zone : ZoneBook::rows())
        stars += getZoneStars(*zone);
    return stars;
}

int Zones::getHighestCompletedZoneID() const {
    int highest = 0;
    // A zone comes up once for each difficulty on record, which does not alter the maximum.
    // Without a completed zone the result is 0.
    for (const auto& [place, completes] : _completes)
        if (zoneIsCompleted(place.first))
            highest = std::max(highest, place.first);
    return highest;
}

bool Zones::getFirstNodeCompleted() const {
    // Counts a completion at any difficulty, unlike nodeIsCompleted(), which asks for the first
    // one only.
    return std::ranges::any_of(_completes, [](const auto& zone) {
        return std::ranges::any_of(zone.second, [](int completes) { return completes > 0; });
    });
}
