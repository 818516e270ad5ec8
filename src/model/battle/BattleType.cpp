/*
 * Turns an enter-battle message into a background, music and an event id. getVenue() picks a row
 * of BATTLE_TYPES by the message's type, and that row's function finds the dungeon, brawl or event
 * through an id in the same message. The background is handed over as a function, so no art is
 * made until the caller knows its scale. When the lookup finds nothing, background and music stay
 * empty.
 */
#include "model/battle/BattleType.h"

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/brawl/BrawlBook.h"
#include "model/dungeon/DungeonBook.h"
#include "model/event/GauntletEventBook.h"
#include "model/event/GvEEventBook.h"
#include "model/event/GvGEventBook.h"
#include "model/event/InvasionEventBook.h"
#include "model/event/PvPEventBook.h"
#include "model/event/RiftEventBook.h"
#include "model/music/MusicBook.h"
#include "model/variable/VariableBook.h"
#include "server/BattleConstants.h"
#include "server/BrawlConstants.h"
#include "server/DungeonConstants.h"
#include "server/EventConstants.h"

namespace {

template <class Row>
BattleVenue venueOfRow(const Ref<Row>& row, const Ref<MusicRef>& music) {
    // The lambda holds its own reference to the row, which thus lives as long as the background
    // function does.
    return {[row](double scale) { return row->getBattleBGAsset(true, scale); }, music};
}

BattleVenue noVenue(const Message&) {
    return {};
}

BattleVenue duelVenue(const Message&) {
    return {[](double scale) {
                return AssetLoader::getAsset(VariableBook::pvpDuelBattleBG(),
                                             {.center = true, .loadLocal = true, .scale = scale});
            },
            VariableBook::pvpDuelBattleMusic()};
}

BattleVenue dungeonVenue(const Message& entry) {
    const Ref<DungeonRef> dungeon = DungeonBook::lookup(entry.get(ServerConstants::DUNGEON_ID, -1));
    if (!dungeon)
        return {};
    // A boss battle differs in its music only; the background is the dungeon's in both cases.
    return venueOfRow(dungeon, entry.get(ServerConstants::BATTLE_BOSS) ? dungeon->bossMusic : dungeon->battleMusic);
}

BattleVenue brawlVenue(const Message& entry) {
    const Ref<BrawlRef> brawl = BrawlBook::lookup(entry.get(ServerConstants::BRAWL_ID, -1));
    return brawl ? venueOfRow(brawl, brawl->battleMusic) : BattleVenue();
}

// A dungeon that belongs to the running event of a book.
template <class Events>
BattleVenue eventDungeonVenue(const Message& entry) {
    // The scene comes from the dungeon in the message, but the event id from the event now running
    // in the book. The id is set even if the dungeon is unknown.
    BattleVenue venue = dungeonVenue(entry);
    if (const auto event = Events::getCurrentEventRef())
        venue.eventID = event->id;
    return venue;
}

template <class Events>
BattleVenue eventVenue(const Message& entry) {
    // Here the message itself names the event, so the venue can belong to one that is no longer
    // current.
    const auto event = Events::lookup(entry.get(ServerConstants::EVENT_ID, -1));
    if (!event)
        return {};
    BattleVenue venue = venueOfRow(event, event->battleMusic);
    venue.eventID = event->id;
    return venue;
}

// The table is indexed by BattleType::Type, so its rows must keep the order of that enum, and a
// new type needs its row at the same position.
struct BattleTypeRow {
    const char* identifier;
    BattleVenue (*venue)(const Message& entry);
};

// By type.
constexpr BattleTypeRow BATTLE_TYPES[] = {
    {"???", noVenue},
    {"Zone", dungeonVenue},
    {"PvP", eventVenue<PvPEventBook>},
    {"Duel", duelVenue},
    {"Raid", dungeonVenue},
    {"Rift", eventDungeonVenue<RiftEventBook>},
    {"Gauntlet", eventVenue<GauntletEventBook>},
    {"GvG", eventVenue<GvGEventBook>},
    {"Invasion", eventVenue<InvasionEventBook>},
    {"Brawl", brawlVenue},
    {"Test", noVenue},
    {"GvE", eventDungeonVenue<GvEEventBook>},
};

const BattleTypeRow& battleTypeRow(int type) {
    return BATTLE_TYPES[type > 0 && type < int(std::size(BATTLE_TYPES)) ? type : 0];
}

}  // namespace

std::string BattleType::getTypeIdentifier(int type) {
    return battleTypeRow(type).identifier;
}

BattleVenue BattleType::getVenue(const Message& entry) {
    return battleTypeRow(entry.get(ServerConstants::BATTLE_TYPE)).venue(entry);
}
