/*
 * Lists the difficulties of a raid as tiles and takes the chosen one through two steps. First
 * chooseTeam hands back the teammates, then askToEnterDungeon receives the request made from them.
 * No request is built before a team has been handed back.
 */
#include "ui/raid/RaidDifficultyWindow.h"

#include "dalcs/GameDALC.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/raid/RaidBook.h"
#include "model/zone/ZoneNodeRef.h"
#include "ui/currency/CurrencyTile.h"
#include "ui/raid/RaidDifficultyTile.h"
#include "ui/team/TeamOpeners.h"
#include "ui/zone/ZoneOpeners.h"

RaidDifficultyWindow::RaidDifficultyWindow(const RaidRef& raid)
    : DifficultyWindow("raid/RaidDifficultyWindow", raid.name(), CurrencyRef::CURRENCY_SHARDS) {
    place("shards", make<CurrencyTile>(&me(), CurrencyRef::CURRENCY_SHARDS));
    std::vector<Ref<DifficultyTile>> tiles;
    for (const auto& [difficulty, entry] : raid.difficulties) {
        tiles.push_back(make<RaidDifficultyTile>(*entry));
        // The handler holds its own reference to the entry, because the loop variable and possibly
        // `raid` are gone when a tile is pressed.
        tiles.back()->on(Event::SELECT, this, [this, chosen = entry] { enter(chosen); });
    }
    showTiles(tiles);
}

void RaidDifficultyWindow::enter(const Ref<RaidDifficultyRef>& entry) {
    // The entry is captured by value, since the team is chosen after this method has returned.
    chooseTeam(*this, TeamData::TYPE_RAID, entry->teamRules, [this, entry](const Teammates& team) {
        askToEnterDungeon(*this, GameDALC::doEnterRaid(entry->raidID, entry->difficultyRef->id, team));
    });
}
