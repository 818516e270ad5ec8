/*
 * Holds what analytics is told about one run. The play's identity and the current event are fixed
 * at construction, so both reports name the same play, and the end names the event that was
 * current at the start even if it has changed since. The addGains overloads pile up two totals,
 * which the end sends twice: in the play report and as an economy transaction. Gains added after
 * that call are not sent.
 */
#include "ui/dungeon/DungeonReport.h"

#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/event/GvEEventBook.h"
#include "model/event/RiftEventBook.h"
#include "model/utility/Random.h"
#include "model/zone/ZoneBook.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonPlayer.h"

namespace {

// By the type of the run.
constexpr const char* TYPE_IDENTIFIERS[] = {"???", "Zone", "Raid", "Trial", "GvE"};

PlayReport playOf(const Dungeon& dungeon) {
    // The type indexes the table, so a negative type, or one past its end, takes the entry at
    // TYPE_NONE instead.
    const bool known = dungeon.type >= 0 && dungeon.type < int(std::size(TYPE_IDENTIFIERS));
    PlayReport play{Util::randomString(), TYPE_IDENTIFIERS[known ? dungeon.type : Dungeon::TYPE_NONE], 0};
    // A dungeon without an entry here keeps difficulty 0 and the mission's default.
    if (const auto entry = ZoneBook::getDungeonZoneNodeDifficultyRef(*dungeon.dungeonRef)) {
        play.difficulty = entry->difficultyRef->id;
        play.mission = {entry->getNodeRef()->name(), entry->getNodeRef()->missionID};
    }
    return play;
}

int currentEventOf(int type) {
    // An id of 0 means no event: either none is current, or the run is neither a rift nor GvE.
    const auto idOf = [](const auto& event) { return event ? event->id : 0; };
    if (type == Dungeon::TYPE_RIFT)
        return idOf(RiftEventBook::getCurrentEventRef());
    return type == Dungeon::TYPE_GVE ? idOf(GvEEventBook::getCurrentEventRef()) : 0;
}

}  // namespace

// The dungeon is kept by reference and read again at the end for its type and party, so it must
// outlive the report.
DungeonReport::DungeonReport(const Dungeon& dungeon)
    : _dungeon(dungeon),
      _play(playOf(dungeon)),
      _eventID(currentEventOf(dungeon.type)) {}

void DungeonReport::trackStart() {
    FernwickAnalytics::trackPlayStarts(_play);
}

void DungeonReport::trackEnd(const std::string& endType) {
    // The exchange sets the flag and returns its old value, so a second way of ending the run
    // cannot count it twice.
    if (std::exchange(_ended, true))
        return;
    FernwickAnalytics::trackPlayEnds(_play, {.endType = endType,
                                             .credits = int(_credits),
                                             .gold = int(_gold),
                                             .friendStats = getHighestTeammateStats(),
                                             .eventID = _eventID});
    FernwickAnalytics::trackEconomyTransaction(FernwickAnalytics::getDungeonEconomy(_dungeon.type), "", _credits,
                                               _gold);
}

void DungeonReport::addGains(std::int64_t credits, std::int64_t gold) {
    _credits += credits;
    _gold += gold;
}

void DungeonReport::addGains(const ItemDatas& items) {
    // A stack of 50 gold becomes addGains(0, 50); a currency that is neither of the two adds 0 to
    // both totals.
    for (const auto& [item, qty] : items)
        if (item->itemType == ItemRef::ITEM_TYPE_CURRENCY)
            addGains(item->id == CurrencyRef::CURRENCY_CREDITS ? qty : 0,
                     item->id == CurrencyRef::CURRENCY_GOLD ? qty : 0);
}

// Passes over the player and members that are not players or have no character data. The result is
// 0 if nobody is left, or if the dungeon does not have the player's party.
int DungeonReport::getHighestTeammateStats() const {
    int highest = 0;
    if (const DungeonPlayer* party = _dungeon.getPlayer(me().id()))
        for (const Ref<DungeonEntity>& member : party->entities())
            if (member->type == DungeonEntity::TYPE_PLAYER && member->id != me().id() && member->characterData())
                highest = std::max(highest, member->characterData()->getTotalStats().total());
    return highest;
}
