#include "model/zone/ZoneBook.h"

#include "model/xml/XMLBook.h"

namespace {

std::set<int> difficultiesOf(const XMLReader& node) {
    std::set<int> ids;
    for (const XMLReader& entry : node.children("difficulties/difficulty"))
        if (const Ref<ZoneDifficultyRef> difficulty = ZoneBook::lookupDifficultyLink(entry["type"].written))
            ids.insert(difficulty->id);
    return ids;
}

}  // namespace

ZoneNodeRef::ZoneNodeRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      repeatable(row["repeatable"].flagWord(false)),
      completeZone(row["completeZone"].flagWord(false)),
      requiredStars(row["requiredStars"].integer()),
      requiredNodes(row["requiredNodes"].integers()),
      unlockNodes(row["unlockNodes"].integers()),
      difficulties(difficultiesOf(row)) {}

ZoneRef::ZoneRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      starter(row["starter"].flagWord(false)),
      requiredZones(row["requiredZones"].integers()) {
    _nodes.read(row.children("nodes/node"));
}

Ref<ZoneNodeRef> ZoneRef::getCompleteNode() const {
    return _nodes.first([](const ZoneNodeRef& node) { return node.completeZone; });
}

void ZoneBook::init(const XMLReader& document) {
    _difficulties.read(document.children("difficulties/difficulty"));
    _rows.clear();
    for (const XMLReader& zone : document.children("zones/zone")) {
        const XMLDocument details = XMLBook::getXML(zone["xml"].text());
        if (const XMLReader row = details.root().child("zone"))
            _rows.put(zone["id"].integer(), row);
    }
}

Ref<ZoneRef> ZoneBook::getStarterZone() {
    return _rows.first([](const ZoneRef& zone) { return zone.starter; });
}

Ref<ZoneDifficultyRef> ZoneBook::getFirstDifficultyRef() {
    return _difficulties.first([](const ZoneDifficultyRef&) { return true; });
}
