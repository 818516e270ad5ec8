// The timed events: standings, rewards, opponents and duels.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

// The client tells the records apart by the type of the event.
int typeOf(const Request& request) {
    static constexpr Family TYPES[] = {GAME_DALC, PVP_DALC,      RIFT_DALC,    GAUNTLET_DALC,
                                       GVG_DALC,  INVASION_DALC, FISHING_DALC, GVE_DALC};
    return int(std::ranges::find(TYPES, request.get(DALC_ID)) - std::begin(TYPES));
}

// Nobody has been able to win anything yet.
Message standing(const Request& request) {
    return Message()
        .put(EVENT_ID, request.get(EVENT_ID))
        .put(EVENT_TYPE, typeOf(request))
        .put(EVENT_RANK, 0)
        .put(EVENT_POINTS, 0)
        .put(EVENT_HIGHEST, 0)
        .put(EVENT_DIFFICULTY, 1)
        .put(EVENT_GUILD_RANK, 0)
        .put(EVENT_GUILD_POINTS, 0)
        .put(INVASION_EVENT_COMMUNITY_POINTS, 0);
}

Message checkLoot(const Request&) {
    return Message().put(EVENT_ID, -1);
}

Message lootItems(const Request& request) {
    const Items loot = request.server.loot(2);
    request.player().give(loot);
    return listOf(loot).put(EVENT_ID, -1);
}

Message noDungeon(const Request&) {
    throw Refusal{ErrorCode::DUNGEONS_DISABLED};
}

Message noBattle(const Request&) {
    throw Refusal{ErrorCode::BATTLES_DISABLED};
}

Message opponents(const Request& request) {
    constexpr std::size_t MOST = 3;
    Messages targets;
    for (const auto& other : request.server.players())
        if (other.get() != &request.player() && targets.size() < MOST)
            targets.push_back(other->profile().put(EVENT_POINTS_WIN, 20).put(EVENT_POINTS_LOSE, 10));
    return request.player().timers().put(EVENT_TARGETS, std::move(targets));
}

Message guildOpponents(const Request& request) {
    if (!request.get(ACTION_CONFIRM))
        throw Refusal{ErrorCode::ENTER_GUILD_EVENT_CONFIRM};
    return opponents(request);
}

Message history(const Request& request) {
    return Message().put(EVENT_ID, request.get(EVENT_ID)).put(EVENT_HISTORY, {});
}

Message noReplay(const Request&) {
    throw Refusal{ErrorCode::REPLAY_ERROR};
}

// Both sides are shown the duel until one of them ends it.
Message sendDuel(const Request& request) {
    const Player &player = request.player(), &other = request.server.named(request);
    if (&player == &other)
        throw Refusal{ErrorCode::CANNOT_DUEL_YOURSELF};
    if (!other.session)
        throw Refusal{ErrorCode::DUEL_TARGET_OFFLINE};
    if (other.session->instance() != request.session.instance())
        throw Refusal{ErrorCode::DUEL_TARGET_ANOTHER_SERVER, Message().put(CHARACTER_ID, other.id())};
    GameServer::tell(player, PVP_DALC, PvPCommand::DUEL_TARGET, other.profile());
    GameServer::tell(other, PVP_DALC, PvPCommand::DUEL_SOURCE, player.profile());
    return {};
}

Message acceptDuel(const Request& request) {
    GameServer::tell(request.player(), PVP_DALC, PvPCommand::DUEL_SOURCE);
    GameServer::tell(request.server.named(request), PVP_DALC, PvPCommand::DUEL_TARGET);
    return noBattle(request);
}

Message declineDuel(const Request& request) {
    GameServer::tell(request.player(), PVP_DALC, PvPCommand::DUEL_SOURCE);
    GameServer::tell(request.server.named(request), PVP_DALC, PvPCommand::DUEL_TARGET);
    return {};
}

Message cancelDuel(const Request& request) {
    GameServer::tell(request.player(), PVP_DALC, PvPCommand::DUEL_TARGET);
    GameServer::tell(request.server.named(request), PVP_DALC, PvPCommand::DUEL_SOURCE);
    return {};
}

Message zoneData(const Request& request) {
    return Message().put(GVE_EVENT_ID, request.get(EVENT_ID)).put(GVE_EVENT_NODE_POINTS, {}).put(EVENT_DIFFICULTY, 1);
}

constexpr Command PVP[] = {
    {PvPCommand::EVENT_ENTER, opponents},      {PvPCommand::EVENT_FLEE, done},
    {PvPCommand::EVENT_BATTLE, noBattle},      {PvPCommand::EVENT_STATS, standing},
    {PvPCommand::EVENT_HISTORY, history},      {PvPCommand::EVENT_LOOT_CHECK, checkLoot},
    {PvPCommand::EVENT_LOOT_ITEMS, lootItems}, {PvPCommand::EVENT_REPLAY, noReplay},
    {PvPCommand::DUEL_SEND, sendDuel},         {PvPCommand::DUEL_ACCEPT, acceptDuel},
    {PvPCommand::DUEL_DECLINE, declineDuel},   {PvPCommand::DUEL_CANCEL, cancelDuel},
};

constexpr Command RUN[] = {
    {RunCommand::EVENT_ENTER, noDungeon},
    {RunCommand::EVENT_STATS, standing},
    {RunCommand::EVENT_LOOT_CHECK, checkLoot},
    {RunCommand::EVENT_LOOT_ITEMS, lootItems},
};

constexpr Command GVG[] = {
    {GvGCommand::EVENT_ENTER, guildOpponents}, {GvGCommand::EVENT_FLEE, done},
    {GvGCommand::EVENT_BATTLE, noBattle},      {GvGCommand::EVENT_STATS, standing},
    {GvGCommand::EVENT_LOOT_CHECK, checkLoot}, {GvGCommand::EVENT_LOOT_ITEMS, lootItems},
};

constexpr Command GVE[] = {
    {GvECommand::EVENT_ENTER, noDungeon},      {GvECommand::EVENT_STATS, standing},
    {GvECommand::EVENT_LOOT_CHECK, checkLoot}, {GvECommand::EVENT_LOOT_ITEMS, lootItems},
    {GvECommand::EVENT_ZONE_DATA, zoneData},   {GvECommand::EVENT_ZONE_NODE_DATA, zoneData},
};

// Buys from the fishing shop, whose rows count on over all tabs.
Message buyFishing(const Request& request) {
    const int number = request.get(ITEM_ID), quantity = request.get(ITEM_QTY, 1);
    int row = 0;
    const pugi::xml_node found = request.server.rules().book("FishingShopBook").find_node([&](pugi::xml_node node) {
        return std::string_view(node.name()) == "item" && row++ == number;
    });
    if (!found || quantity < 1 || quantity > 1000)
        throw Refusal{ErrorCode::INVALID_QTY};
    Item item = Rules::stack(found), price = Rules::stack(request.server.rules().variables("fishingShopItem"));
    item.quantity *= quantity;
    price.quantity = found.attribute("cost").as_int() * quantity;
    if (request.player().quantity(price) < price.quantity)
        throw Refusal{ErrorCode::NOT_ENOUGH_SEASHELLS};
    request.player().take({price});
    request.player().give({item});
    return Message().put(ITEM_ADDED, listOf({item})).put(ITEM_REMOVED, listOf({price}));
}

constexpr Command FISHING[] = {
    {FishingCommand::EVENT_STATS, standing},
    {FishingCommand::EVENT_LOOT_CHECK, checkLoot},
    {FishingCommand::EVENT_LOOT_ITEMS, lootItems},
    {FishingCommand::ITEM_PURCHASE, buyFishing},
};

}  // namespace

Commands pvpCommands() {
    return PVP;
}
Commands runCommands() {
    return RUN;
}
Commands gvgCommands() {
    return GVG;
}
Commands gveCommands() {
    return GVE;
}
Commands fishingCommands() {
    return FISHING;
}

}  // namespace world
