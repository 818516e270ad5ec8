// The zones of the campaign map, and the difficulties at which their nodes can be entered.
#pragma once

#include "model/book/Book.h"
#include "model/zone/ZoneNodeRef.h"

// What the player is told when something has happened in a zone.
struct ZoneNotification {
    enum Type { TYPE_NONE, TYPE_COMPLETE };

    explicit ZoneNotification(const XMLReader& row);

    Type type;
    std::string name, desc;
};

class ZoneRef : public MapOf<ZoneNodeRef> {
public:
    ZoneRef(int id, const XMLReader& row);

    // Whether the map begins with it.
    const bool starter;
    // The zones that must be completed first.
    const std::vector<int> requiredZones;
    const std::vector<ZoneNotification> notifications;

    // The one that completes the zone; null when none does.
    Ref<ZoneNodeRef> getCompleteNode() const;
    // The most stars that the zone can give.
    int getStarCount() const;
    // The first of a type, or null.
    const ZoneNotification* getNotificationByType(ZoneNotification::Type type) const;
};

class ZoneBook : public Book<ZoneRef, BY_ID, "zone"> {
public:
    // The document names another for each zone.
    static void init(const XMLReader& document);

    static Ref<ZoneRef> getStarterZone();
    static Ref<ZoneNodeRef> lookupNode(int zoneID, int nodeID);
    // The first entry of any node that leads to the dungeon, or null.
    static Ref<ZoneNodeDifficultyRef> getDungeonZoneNodeDifficultyRef(const DungeonRef& dungeon);

    static Ref<ZoneDifficultyRef> lookupDifficultyLink(std::string_view link) { return _difficulties.lookup(link); }
    // The ids of the difficulties that the links name.
    static std::vector<int> getDifficultyList(const std::vector<std::string>& links);
    // The easiest, by which nodes count as completed.
    static Ref<ZoneDifficultyRef> getFirstDifficultyRef();

private:
    static inline Table<ZoneDifficultyRef, BY_ID> _difficulties;
};
