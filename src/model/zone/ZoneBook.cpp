/*
 * Fills the tables of difficulties and zones from an index document and the detail documents it
 * names, then answers lookups over them. Zones hold nodes, and nodes hold one entry for each
 * difficulty, so searches descend in that order. Links are resolved to ids through the difficulty
 * table.
 */
#include "model/zone/ZoneBook.h"

#include "model/dungeon/DungeonRef.h"
#include "model/language/Language.h"
#include "model/xml/XMLBook.h"

ZoneNotification::ZoneNotification(const XMLReader& row)
    : type(Util::isWord(row["type"].written, "complete") ? TYPE_COMPLETE : TYPE_NONE),
      name(Language::getString(row["name"].text())),
      desc(Language::getString(row["desc"].text())) {}

ZoneRef::ZoneRef(int id, const XMLReader& row)
    : MapOf(id, row),
      starter(row["starter"].flagWord(false)),
      requiredZones(row["requiredZones"].integers()),
      notifications(row.list<ZoneNotification>("notification")) {}

// If several nodes are marked, the one with the lowest id counts.
Ref<ZoneNodeRef> ZoneRef::getCompleteNode() const {
    const auto found = std::ranges::find_if(nodes(), &ZoneNodeRef::completeZone);
    return found == nodes().end() ? nullptr : *found;
}

int ZoneRef::getStarCount() const {
    int stars = 0;
    for (const Ref<ZoneNodeRef>& node : nodes())
        stars += node->getStarCount();
    return stars;
}

const ZoneNotification* ZoneRef::getNotificationByType(ZoneNotification::Type type) const {
    const auto found = std::ranges::find(notifications, type, &ZoneNotification::type);
    return found == notifications.end() ? nullptr : &*found;
}

void ZoneBook::init(const XMLReader& document) {
    // Difficulties come first: nodes find theirs by link when they are built, and leave out
    // entries whose link is unknown.
    _difficulties.read(document.children("difficulties/difficulty"));
    _rows.clear();
    for (const XMLReader& zone : document.children("zones/zone")) {
        const XMLDocument details = XMLBook::getXML(zone["xml"].text());
        // The id comes from the index, not from the detail row. A document that is missing or
        // unreadable has a null root, so the loop does not run and its zone is left out.
        for (const XMLReader& row : details.root().children("zone"))
            _rows.put(zone["id"].integer(), row);
    }
}

Ref<ZoneRef> ZoneBook::getStarterZone() {
    return _rows.first([](const ZoneRef& zone) { return zone.starter; });
}

Ref<ZoneNodeRef> ZoneBook::lookupNode(int zoneID, int nodeID) {
    const Ref<ZoneRef> zone = lookup(zoneID);
    return zone ? zone->getNodeRef(nodeID) : nullptr;
}

Ref<ZoneNodeDifficultyRef> ZoneBook::getDungeonZoneNodeDifficultyRef(const DungeonRef& dungeon) {
    for (const Ref<ZoneRef>& zone : rows())
        for (const Ref<ZoneNodeRef>& node : zone->nodes())
            for (const auto& [difficulty, entry] : node->difficulties)
                if (entry->dungeonRef == &dungeon)
                    return entry;
    return nullptr;
}

std::vector<int> ZoneBook::getDifficultyList(const std::vector<std::string>& links) {
    std::vector<int> ids;
    // Unknown links are skipped. In a node's requiredDifficulties, such a link therefore demands
    // nothing.
    for (const std::string& link : links)
        if (const Ref<ZoneDifficultyRef> difficulty = lookupDifficultyLink(link))
            ids.push_back(difficulty->id);
    return ids;
}

Ref<ZoneDifficultyRef> ZoneBook::getFirstDifficultyRef() {
    return _difficulties.first([](const ZoneDifficultyRef&) { return true; });
}
