/*
 * Builds each raid with its difficulties, resolving the links to zones and dungeons while the rows
 * are read. The promotion comes from RaidBook::promoOf(), which answers from what init() has
 * gathered.
 */
#include "model/raid/RaidBook.h"

#include "model/character/Character.h"
#include "model/dungeon/DungeonBook.h"
#include "model/zone/ZoneBook.h"

namespace {

// The map sorts by the id of the difficulty, not by the order in the document. If two entries name
// the same difficulty, the later one replaces the earlier.
std::map<int, Ref<RaidDifficultyRef>> readDifficulties(int raidID, const XMLReader& raid) {
    std::map<int, Ref<RaidDifficultyRef>> difficulties;
    for (const XMLReader& row : raid.children("difficulties/difficulty")) {
        const auto entry = make<RaidDifficultyRef>(raidID, row);
        // Without a difficulty there is no id to file the entry under, so it is reported and left
        // out.
        if (entry->difficultyRef)
            difficulties[entry->difficultyRef->id] = entry;
        else
            warn("Raid " + std::to_string(raidID) + " names the unknown difficulty '" + row["type"].text() + "'");
    }
    return difficulties;
}

}  // namespace

RaidDifficultyRef::RaidDifficultyRef(int raidID, const XMLReader& row)
    : raidID(raidID),
      shards(row["shards"].integer()),
      teamRules(row),
      difficultyRef(ZoneBook::lookupDifficultyLink(row["type"].written)),
      dungeonRef(DungeonBook::lookup(row["dungeon"].integer())),
      modifiers(GameModifier::parseXML(row)) {}

RaidDifficultyRef::~RaidDifficultyRef() = default;

RaidRef::RaidRef(int id, const XMLReader& row)
    : SummonRef(id, row, RaidBook::promoOf(id)),
      difficulties(readDifficulties(id, row)),
      items(ItemData::parseLastList(row, "items")),
      _requiredZone(row["requiredZone"].integer(-1)) {}

bool RaidRef::getUnlocked() const {
    // A required zone that the ZoneBook does not know locks nothing; otherwise the player must
    // have completed it.
    return !ZoneBook::lookup(_requiredZone) || me().zoneIsCompleted(_requiredZone);
}
