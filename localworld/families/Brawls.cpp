// The requests of brawl rooms. Their rules stand in game/Brawl.h.
#include "localworld/families/Families.h"
#include "localworld/game/Brawl.h"
#include "localworld/game/GameServer.h"
#include "server/BrawlConstants.h"
#include "server/ChatConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The room of the requesting player. Refused for one who is in none.
Brawl& room(const Request& request) {
    if (Brawl* room = Brawl::of(request.server, request.player()))
        return *room;
    throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
}

Message create(const Request& request) {
    Brawl& brawl =
        Brawl::open(request.server, request.player(),
                    {request.get(BRAWL_ID), request.get(BRAWL_TIER_ID), request.get(BRAWL_TIER_DIFFICULTY_ID)});
    brawl.setRules(request.player(), request.message);
    return brawl.record();
}

Message join(const Request& request) {
    const auto& rooms = Brawl::all(request.server);
    const auto found = rooms.find(request.get(BRAWL_INDEX));
    if (found == rooms.end())
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    found->second->join(request.player());
    return found->second->record();
}

Message rejoin(const Request& request) {
    room(request).rejoin(request.player());
    return room(request).record();
}

Message leave(const Request& request) {
    Brawl::leave(request.server, request.player());
    return {};
}

// A search is also all that the server hears of a player who does not regroup after the battle.
Message search(const Request& request) {
    if (Brawl* former = Brawl::of(request.server, request.player()))
        former->declineRegroup(request.player());
    Feature::run(&Feature::Hooks::tick, request.server);
    Messages rooms;
    for (const auto& [index, brawl] : Brawl::all(request.server)) {
        const Message record = brawl->record();
        const auto fits = [&](IntKey key) { return request.get(key) < 0 || request.get(key) == record.get(key); };
        if (brawl->listed() && brawl->unlockedFor(request.player()) && fits(BRAWL_ID) && fits(BRAWL_TIER_ID) &&
            fits(BRAWL_TIER_DIFFICULTY_ID))
            rooms.push_back(record);
    }
    return Message().put(BRAWL_ROOMS, std::move(rooms));
}

Message start(const Request& request) {
    room(request).start(request.player());
    return {};
}

Message say(const Request& request) {
    room(request).say(request.player(), request.get(CHAT_MESSAGE));
    return {};
}

Message ready(const Request& request) {
    room(request).setReady(request.player(), request.get(BRAWL_READY));
    return {};
}

Message kick(const Request& request) {
    room(request).kick(request.player(), request.server.named(request));
    return {};
}

Message order(const Request& request) {
    room(request).reorder(request.player(), request.get(BRAWL_PLAYERS.as<std::vector<int>>()));
    return {};
}

Message rules(const Request& request) {
    room(request).setRules(request.player(), request.message);
    return {};
}

Message invite(const Request& request) {
    room(request).invite(request.player(), request.server.named(request), request.session.instance());
    return {};
}

constexpr Command COMMANDS[] = {
    {BrawlCommand::CREATE, create}, {BrawlCommand::JOIN, join},   {BrawlCommand::LEAVE, leave},
    {BrawlCommand::SEARCH, search}, {BrawlCommand::START, start}, {BrawlCommand::MESSAGE, say, Command::HEARD},
    {BrawlCommand::READY, ready},   {BrawlCommand::KICK, kick},   {BrawlCommand::ORDER, order},
    {BrawlCommand::INVITE, invite}, {BrawlCommand::RULES, rules}, {BrawlCommand::REJOIN, rejoin},
};

}  // namespace

Commands brawlCommands() {
    return COMMANDS;
}

}  // namespace world
