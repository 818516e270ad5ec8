#include "localworld/rooms/TownRoom.h"

#include <algorithm>

#include "localworld/game/GameServer.h"
#include "server/ServerNames.h"

namespace world {

using namespace ServerConstants;

namespace {

// What a player does in a room, and what is told of it.
enum Action {
    PLAYER_ENTER,
    PLAYER_EXIT,
    PLAYER_MOVEMENT,
    PLAYER_UPDATE,
    PLAYER_LIST,
    DATA_UPDATE,
    FISHING_START,
    FISHING_CASTING,
    FISHING_CAST,
    FISHING_CATCHING,
    FISHING_CATCH,
    FISHING_END
};

enum FishingState { IDLE = 1, CASTING, CAST, CATCHING };

pugi::xml_node rowOf(const Rules& rules, int instance) {
    const pugi::xml_node book = rules.book("InstanceBook");
    return instance == 0 ? book.child("instance")
                         : book.find_child_by_attribute("instance", "id", std::to_string(instance).c_str());
}

}  // namespace

Message TownRoom::arrive(GameServer& server, Player& player, int instance) {
    const pugi::xml_node row = rowOf(server.rules(), instance);
    if (!row)
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    Ref<Room>& room = server.towns[row.attribute("id").as_int()];
    if (!room)
        room = make<TownRoom>(server, row.attribute("id").as_int());
    room->enter(player);
    return static_cast<TownRoom&>(*room).entry();
}

void TownRoom::bring(GameServer& server, Player& player) {
    Message told;
    try {
        told = arrive(server, player);
    } catch (const Refusal& refusal) {
        told.put(ERROR_CODE, refusal.code);
    }
    GameServer::tell(player, GAME_DALC, GameCommand::ENTER_INSTANCE, told);
}

TownRoom::TownRoom(const GameServer& server, int instance)
    : Room(ServerExtensions::INSTANCE_EXTENSION),
      _server(server),
      _instance(instance) {}

Message TownRoom::entry() const {
    Messages records;
    for (const Player* player : players())
        records.push_back(record(*player));
    Message entry;
    return sign(entry).put(INSTANCE_ID, _instance).put(INSTANCE_PLAYERS, std::move(records));
}

Message TownRoom::record(const Player& player) const {
    const Place& place = _places.at(&player);
    return player.profile().put(INSTANCE_TILE_ID, place.tile).put(INSTANCE_FLIPPED, place.flipped).add(place.fishing);
}

void TownRoom::onEntered(Player& player) {
    const std::string spawns = rowOf(_server.rules(), _instance).attribute("spawns").value();
    _places[&player].tile = std::atoi(spawns.c_str());
    for (const Player* other : players())
        if (other != &player)
            tell(*other, PLAYER_ENTER, record(player));
}

void TownRoom::onLeft(Player& player) {
    _places.erase(&player);
    tell(PLAYER_EXIT, Message().put(CHARACTER_ID, player.id()));
}

// Everything is told to everybody, whoever did it included: he waits for it.
void TownRoom::onRequest(Player& player, const Message& message) {
    const int action = message.get(ACTION_TYPE, -1);
    if (action < PLAYER_MOVEMENT || action > FISHING_END)
        return;
    Place& place = _places.at(&player);
    place.tile = message.get(INSTANCE_TILE_ID, place.tile);
    place.flipped = message.get(INSTANCE_FLIPPED, place.flipped);

    Message told;
    told.put(CHARACTER_ID, player.id()).put(INSTANCE_TILE_ID, place.tile).put(INSTANCE_FLIPPED, place.flipped);
    switch (action) {
        case PLAYER_MOVEMENT:
            copyValues(message, told, INSTANCE_SPEED_MULT);
            break;
        case FISHING_START:
            place.fishing = Message().put(FISHING_DISTANCE, 0).put(FISHING_STATE, IDLE).put(FISHING_ITEM_ID, 0);
            copyValues(message, place.fishing, FISHING_ROD_ID, FISHING_BOBBER_ID, FISHING_BAIT_ID);
            told.add(place.fishing);
            break;
        case FISHING_CASTING:
            place.fishing.put(FISHING_STATE, CASTING);
            break;
        case FISHING_CAST:
            told.add(cast(place, message));
            break;
        case FISHING_CATCHING:
            place.fishing.put(FISHING_STATE, CATCHING);
            break;
        case FISHING_CATCH:
            told.add(haul(player, place, message));
            break;
        case FISHING_END:
            place.fishing = {};
            break;
    }
    tell(action, told);
}

Message TownRoom::cast(Place& place, const Message& message) const {
    const pugi::xml_node items = _server.rules().book("FishingBook").child("items");
    const int count = int(std::distance(items.begin(), items.end()));
    place.fishing.put(FISHING_STATE, CAST)
        .put(FISHING_DISTANCE, message.get(FISHING_DISTANCE))
        .put(FISHING_ITEM_ID, _server.random(count));
    Message told;
    copyValues(place.fishing, told, FISHING_DISTANCE, FISHING_ITEM_ID);
    return told;
}

// Whoever has hit the bar at all gets the fish. What has no bar comes by itself.
Message TownRoom::haul(Player& player, Place& place, const Message& message) const {
    const int fish = place.fishing.get(FISHING_ITEM_ID);
    const pugi::xml_node items = _server.rules().book("FishingBook").child("items");
    pugi::xml_node row = items.first_child();
    for (int i = 0; i < fish; i++)
        row = row.next_sibling();
    Items caught;
    if (row && (!row.attribute("bar") || message.get(FISHING_CHANCE_ID, -1) >= 0))
        caught.push_back(Rules::stack(row));
    player.give(caught);
    place.fishing.put(FISHING_STATE, IDLE);
    return listOf(caught)
        .put(FISHING_ITEM_ID, fish)
        .put(FISHING_WEIGHT, 100 + _server.random(900))
        .put(FISHING_SUCCESS, !caught.empty());
}

}  // namespace world
