// The zones of the map, the places in them, and the difficulties at which these can be entered.
#pragma once

#include <set>

#include "model/book/BaseRef.h"
#include "model/book/Book.h"

class ZoneDifficultyRef : public BaseRef {
public:
    ZoneDifficultyRef(int id, const XMLReader& row) : BaseRef(id, row) {}
};

class ZoneNodeRef : public BaseRef {
public:
    ZoneNodeRef(int id, const XMLReader& row);

    // Whether it can be entered again once it is completed. Only then its difficulties are worth stars.
    const bool repeatable;
    // Whether the zone is completed with it.
    const bool completeZone;
    // What opens it: so many stars of the zone, all of some places, and one of others.
    const int requiredStars;
    const std::vector<int> requiredNodes, unlockNodes;
    // The ids of its difficulties.
    const std::set<int> difficulties;
};

class ZoneRef : public BaseRef {
public:
    ZoneRef(int id, const XMLReader& row);

    // Whether the map begins with it.
    const bool starter;
    // Those that must be completed first.
    const std::vector<int> requiredZones;

    std::vector<Ref<ZoneNodeRef>> nodes() const { return _nodes.rows(); }
    Ref<ZoneNodeRef> getNodeRef(int id) const { return _nodes.lookup(id); }
    // The one that completes the zone; nothing when none does.
    Ref<ZoneNodeRef> getCompleteNode() const;

private:
    Table<ZoneNodeRef, BY_ID> _nodes;
};

class ZoneBook : public Book<ZoneRef, BY_ID, "zone"> {
public:
    // The document names another for each zone.
    static void init(const XMLReader& document);

    static Ref<ZoneRef> getStarterZone();
    static Ref<ZoneDifficultyRef> lookupDifficultyLink(std::string_view link) { return _difficulties.lookup(link); }
    // The easiest. By it, places count as completed.
    static Ref<ZoneDifficultyRef> getFirstDifficultyRef();

private:
    static inline Table<ZoneDifficultyRef, BY_ID> _difficulties;
};
