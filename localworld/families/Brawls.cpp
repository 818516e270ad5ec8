// The rooms in which players gather for a brawl.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace world {

using namespace ServerConstants;

Message Brawl::record(const GameServer& server) const {
    Messages players;
    for (int id : slots)
        players.push_back(id == 0 ? Message() : server.find(id)->profile().put(BRAWL_READY, ready.count(id) > 0));
    return Message(values).put(BRAWL_LEADER, leader).put(BRAWL_PLAYERS, std::move(players));
}

namespace {

using Rooms = std::map<int, Brawl>;

Rooms::iterator roomOf(GameServer& server, const Player& player) {
    return std::ranges::find_if(server.brawls, [&](const auto& room) {
        return std::ranges::find(room.second.slots, player.id()) != room.second.slots.end();
    });
}

// Where the player is. Refused for those who are nowhere.
Brawl& room(const Request& request) {
    const auto found = roomOf(request.server, request.player());
    if (found == request.server.brawls.end())
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    return found->second;
}

Brawl& ledRoom(const Request& request) {
    Brawl& brawl = room(request);
    if (brawl.leader != request.player().id())
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    return brawl;
}

void tell(const GameServer& server, const Brawl& brawl, BrawlCommand command, const Message& values) {
    for (int id : brawl.slots)
        if (id != 0)
            GameServer::tell(*server.find(id), BRAWL_DALC, command, values);
}

Message changed(const Request& request, const Brawl& brawl) {
    tell(request.server, brawl, BrawlCommand::CHANGE, brawl.record(request.server));
    return {};
}

void remove(GameServer& server, const Player& player) {
    const auto found = roomOf(server, player);
    if (found == server.brawls.end())
        return;
    Brawl& brawl = found->second;
    std::ranges::replace(brawl.slots, player.id(), 0);
    brawl.ready.erase(player.id());
    const auto next = std::ranges::find_if(brawl.slots, [](int id) { return id != 0; });
    if (next == brawl.slots.end()) {
        server.brawls.erase(found);
        return;
    }
    if (brawl.leader == player.id())
        brawl.leader = *next;
    tell(server, brawl, BrawlCommand::CHANGE, brawl.record(server));
}

// The request names the difficulty by its own id, the record by its place within the tier.
int placeOfDifficulty(pugi::xml_node tier, std::string_view link) {
    int place = 0;
    for (const pugi::xml_node difficulty : tier.children("difficulty")) {
        if (difficulty.attribute("link").value() == link)
            return place;
        place++;
    }
    throw Refusal{ErrorCode::INVALID_DIFFICULTY};
}

Message create(const Request& request) {
    GameServer& server = request.server;
    const int id = request.player().id();
    const pugi::xml_node book = server.rules().book("BrawlBook");
    const pugi::xml_node row = Rules::child(book.child("brawls"), "brawl", request.get(BRAWL_ID));
    const int difficulty =
        placeOfDifficulty(Rules::child(row, "tier", request.get(BRAWL_TIER_ID)),
                          Rules::child(book.child("difficulties"), "difficulty", request.get(BRAWL_TIER_DIFFICULTY_ID))
                              .attribute("link")
                              .value());
    remove(server, request.player());
    const int index = server.brawls.empty() ? 1 : server.brawls.rbegin()->first + 1;
    Brawl& brawl = server.brawls[index];
    brawl.leader = id;
    brawl.slots.resize(std::clamp(row.attribute("slots").as_int(), 1, 10));
    brawl.slots[0] = id;
    copyValues(request.message, brawl.values, BRAWL_ID, BRAWL_TIER_ID, BRAWL_RULES_PUBLIC, BRAWL_RULES_MIN_STATS,
               BRAWL_RULES_MAX_STATS);
    brawl.values.put(BRAWL_INDEX, index)
        .put(BRAWL_TIER_DIFFICULTY_ID, difficulty)
        .put(BRAWL_MILLISECONDS, RunClock::wallTime());
    return brawl.record(server);
}

Message join(const Request& request) {
    const auto found = request.server.brawls.find(request.get(BRAWL_INDEX));
    if (found == request.server.brawls.end())
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    Brawl& brawl = found->second;
    if (std::ranges::find(brawl.slots, request.player().id()) == brawl.slots.end()) {
        const auto free = std::ranges::find(brawl.slots, 0);
        if (free == brawl.slots.end())
            throw Refusal{ErrorCode::ROOM_IS_FULL};
        *free = request.player().id();
        changed(request, brawl);
    }
    return brawl.record(request.server);
}

Message leave(const Request& request) {
    remove(request.server, request.player());
    return {};
}

Message search(const Request& request) {
    const auto fits = [&](const Brawl& brawl, IntKey key) {
        return request.get(key) < 0 || request.get(key) == brawl.values.get(key);
    };
    Messages rooms;
    for (const auto& [index, brawl] : request.server.brawls)
        if (brawl.values.get(BRAWL_RULES_PUBLIC) && fits(brawl, BRAWL_ID) && fits(brawl, BRAWL_TIER_ID) &&
            fits(brawl, BRAWL_TIER_DIFFICULTY_ID))
            rooms.push_back(brawl.record(request.server));
    return Message().put(BRAWL_ROOMS, std::move(rooms));
}

// Everybody who is there fights side by side.
Message start(const Request& request) {
    constexpr double STRENGTH = 40;
    const Brawl& brawl = ledRoom(request);
    std::vector<Fighter> attackers;
    for (int id : brawl.slots)
        if (id != 0)
            attackers.push_back(Fighter::party(request.server, *request.server.find(id), {}).front());
    const Ref<Fight> fight =
        make<Fight>(request.server, Fight::BRAWL, Message().put(BRAWL_ID, brawl.values.get(BRAWL_ID)),
                    std::move(attackers), Fighter::encounter(request.server, "boars", STRENGTH));
    for (int id : brawl.slots)
        if (id != 0)
            GameServer::tell(*request.server.find(id), BRAWL_DALC, BrawlCommand::BEGIN,
                             request.server.find(id)->timers());
    Timers::after(0, &request.session, [fight] { fight->start(); });
    return {};
}

Message say(const Request& request) {
    tell(request.server, room(request), BrawlCommand::MESSAGE, request.player().says(request.get(CHAT_MESSAGE)));
    return {};
}

Message ready(const Request& request) {
    Brawl& brawl = room(request);
    if (request.get(BRAWL_READY))
        brawl.ready.insert(request.player().id());
    else
        brawl.ready.erase(request.player().id());
    return changed(request, brawl);
}

Message kick(const Request& request) {
    ledRoom(request);
    const Player& other = request.server.named(request);
    remove(request.server, other);
    GameServer::tell(other, BRAWL_DALC, BrawlCommand::REMOVED);
    return {};
}

// Only the same players in another order.
Message order(const Request& request) {
    Brawl& brawl = ledRoom(request);
    const std::vector<int>& slots = request.get(BRAWL_PLAYERS.as<std::vector<int>>());
    if (std::is_permutation(slots.begin(), slots.end(), brawl.slots.begin(), brawl.slots.end()))
        brawl.slots = slots;
    return changed(request, brawl);
}

Message rules(const Request& request) {
    Brawl& brawl = ledRoom(request);
    copyValues(request.message, brawl.values, BRAWL_RULES_PUBLIC, BRAWL_RULES_MIN_STATS, BRAWL_RULES_MAX_STATS);
    return changed(request, brawl);
}

Message invite(const Request& request) {
    constexpr int BRAWL_INVITE = 19;
    const Player& player = request.player();
    const int index = room(request).values.get(BRAWL_INDEX);
    GameServer::tell(request.server.named(request), GAME_DALC, GameCommand::NOTIFICATION,
                     Message()
                         .put(CHARACTER_ID, player.id())
                         .put(CHARACTER_NAME, player.name())
                         .put(NOTIFICATION_TYPE, BRAWL_INVITE)
                         .put(NOTIFICATION_DATA, std::to_string(index) + "," + request.session.instance()));
    return {};
}

Message rejoin(const Request& request) {
    return room(request).record(request.server);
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
