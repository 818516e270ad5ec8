/*
 * Turns a node's row into its entries, one for each known difficulty, with the dungeon, costs,
 * conditions and rewards of each. An entry refers to its node only by ids and finds it again
 * through the zone book.
 */
#include "model/zone/ZoneNodeRef.h"

#include "model/dungeon/DungeonBook.h"
#include "model/zone/ZoneBook.h"

namespace {

ItemDatas rewardsOf(const XMLReader& row) {
    ItemDatas rewards = ItemData::parseLastList(row, "rewards");
    // Removes stacks without an item, so that users of the rewards need not check for null.
    std::erase_if(rewards, [](const ItemData& stack) { return !stack.itemRef; });
    return rewards;
}

std::map<int, Ref<ZoneNodeDifficultyRef>> difficultiesOf(int zoneID, int nodeID, const XMLReader& node) {
    std::map<int, Ref<ZoneNodeDifficultyRef>> entries;
    // A second row for the same difficulty replaces the first. The map sorts by id, on which
    // lastDifficulty() relies.
    for (const XMLReader& row : node.children("difficulties/difficulty"))
        if (const Ref<ZoneDifficultyRef> difficulty = ZoneBook::lookupDifficultyLink(row["type"].written))
            entries[difficulty->id] = make<ZoneNodeDifficultyRef>(zoneID, nodeID, difficulty, row);
    return entries;
}

}  // namespace

ZoneNodeDifficultyRef::ZoneNodeDifficultyRef(int zoneID, int nodeID, const Ref<ZoneDifficultyRef>& difficulty,
                                             const XMLReader& row)
    : zoneID(zoneID),
      nodeID(nodeID),
      difficultyRef(difficulty),
      energy(row["energy"].integer()),
      teamRules(row),
      dungeonRef(DungeonBook::lookupLink(row["dungeon"].written)),
      requiredDifficulties(ZoneBook::getDifficultyList(row["requiredDifficulties"].texts())),
      modifiers(GameModifier::parseXML(row)),
      rewards(rewardsOf(row)) {}

// Defined here because the header only declares DungeonRef, which dungeonRef points to.
ZoneNodeDifficultyRef::~ZoneNodeDifficultyRef() = default;

Ref<ZoneNodeRef> ZoneNodeDifficultyRef::getNodeRef() const {
    return ZoneBook::lookupNode(zoneID, nodeID);
}

// The base class has already set id from the row when difficultiesOf receives it.
ZoneNodeRef::ZoneNodeRef(int zoneID, const XMLReader& row)
    : MapNodeRef(zoneID, row),
      repeatable(row["repeatable"].flagWord(false)),
      completeZone(row["completeZone"].flagWord(false)),
      missionID(row["missionID"].integer()),
      requiredStars(row["requiredStars"].integer()),
      difficulties(difficultiesOf(zoneID, id, row)) {}

Ref<ZoneNodeDifficultyRef> ZoneNodeRef::getDifficultyRef(int difficulty) const {
    const auto found = difficulties.find(difficulty);
    return found == difficulties.end() ? nullptr : found->second;
}
