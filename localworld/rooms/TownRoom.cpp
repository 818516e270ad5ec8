#include "localworld/rooms/TownRoom.h"

#include <algorithm>
#include <iterator>
#include <sstream>

#include "localworld/game/GameServer.h"
#include "localworld/game/Quests.h"
#include "localworld/game/Rankings.h"
#include "localworld/game/TimedEvent.h"
#include "localworld/rooms/Bites.h"
#include "server/CharacterConstants.h"
#include "server/FishingConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/InstanceAction.h"
#include "server/InstanceConstants.h"
#include "server/ServerNames.h"

namespace world {

using namespace ServerConstants;
using enum InstanceAction;

namespace {

enum FishingState { IDLE = 1, CASTING, CAST, CATCHING };

pugi::xml_node rowOf(const Rules& rules, int instance) {
    const pugi::xml_node book = rules.book("InstanceBook");
    return instance == 0 ? book.child("instance")
                         : book.find_child_by_attribute("instance", "id", std::to_string(instance).c_str());
}

std::vector<int> numbersIn(std::string list) {
    std::ranges::replace(list, ',', ' ');
    std::istringstream numbers(list);
    return {std::istream_iterator<int>(numbers), {}};
}

// Whether a figure on this tile would neither touch a prop nor stand behind one.
bool inTheOpen(pugi::xml_node room, int rows, int column, int row) {
    const std::string_view walkable = room.attribute("walkable").value();
    const auto free = [&](int across, int down) {
        const int tile = (column + across) * rows + row + down;
        return row + down >= 0 && row + down < rows && tile >= 0 && tile < int(walkable.size()) &&
               walkable[tile] == '0';
    };
    for (int across = -1; across <= 1; ++across)
        for (int down = -1; down <= 3; ++down)
            if (!free(across, down))
                return false;
    return std::ranges::none_of(room.child("objects").children(), [&](pugi::xml_node prop) {
        const int tile = prop.attribute("tile").as_int(), below = tile % rows - row;
        return std::abs(tile / rows - column) <= 1 && below >= -1 && below <= 3;
    });
}

double chanceOf(pugi::xml_node item, int zone) {
    if (!item.attribute("bar"))
        return 1;
    const pugi::xml_node bars = item.parent().parent().child("bars");
    for (pugi::xml_node chance : bars.find_child_by_attribute("link", item.attribute("bar").value()))
        if (zone-- == 0)
            return chance.attribute("chance").as_double();
    return 0;
}

// The player's visible values, encoded for comparison.
std::string looksOf(const Player& player) {
    Message looks;
    copyValues(player.values, looks, CHARACTER_NAME, CHARACTER_GENDER, CHARACTER_HAIR, CHARACTER_HAIR_COLOR,
               CHARACTER_SKIN_COLOR, CHARACTER_SHOW_HELM, CHARACTER_SHOW_MOUNT, CHARACTER_EQUIPMENT,
               CHARACTER_COSMETICS, MOUNTS);
    if (player.guild)
        copyValues(player.guild->values, looks, GUILD_INITIALS);
    return looks.encode();
}

}  // namespace

Message TownRoom::arrive(GameServer& server, Player& player, int instance) {
    const pugi::xml_node row = rowOf(server.rules(), instance);
    if (!row)
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    const bool hall = row.attribute("type").value() == std::string("guild");
    if (hall && !player.guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    const Guild* guild = hall ? player.guild : nullptr;
    Ref<TownRoom>& room = server.towns[{row.attribute("id").as_int(), guild ? guild->id() : 0}];
    if (!room)
        room = make<TownRoom>(server, row.attribute("id").as_int(), guild);
    room->enter(player);
    if (row.attribute("type").value() == std::string("fishing"))
        countDeed(server, player, Deed::SHORE_VISITED);
    return room->entry();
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

void TownRoom::updateHall(const GameServer& server, const Guild& guild, const Player& by) {
    for (const auto& [place, room] : server.towns)
        if (place.second == guild.id())
            room->tell(DATA_UPDATE, guild.hall().put(CHARACTER_ID, by.id()));
}

TownRoom::TownRoom(const GameServer& server, int instance, const Guild* guild)
    : Room(ServerExtensions::INSTANCE_EXTENSION),
      _server(server),
      _instance(instance),
      _rows(rowOf(server.rules(), instance).attribute("height").as_int() /
            rowOf(server.rules(), instance).attribute("size").as_int(1)),
      _spawns(numbersIn(rowOf(server.rules(), instance).attribute("spawns").value())),
      _guild(guild) {}

Message TownRoom::entry() const {
    Messages records;
    for (const Player* player : players())
        records.push_back(record(*player));
    Message entry = _guild ? _guild->hall() : Message();
    return sign(entry)
        .put(INSTANCE_ID, _instance)
        .put(INSTANCE_PLAYERS, std::move(records))
        .add(statueRecords(_server));
}

Message TownRoom::record(const Player& player) const {
    const Place& place = _places.at(&player);
    return player.profile().put(INSTANCE_TILE_ID, place.tile).put(INSTANCE_FLIPPED, place.flipped).add(place.fishing);
}

void TownRoom::onEntered(Player& player) {
    _places[&player] = {.tile = player.resident ? nearby() : beside(spawn()), .looks = looksOf(player)};
    for (const Player* other : players())
        if (other != &player)
            tell(*other, int(PLAYER_ENTER), record(player));
}

void TownRoom::onLeft(Player& player) {
    _places.erase(&player);
    tell(PLAYER_EXIT, idOf(player));
}

bool TownRoom::within(int tile, int other, int columns, int rows) const {
    return std::abs(other / _rows - tile / _rows) <= columns && std::abs(other % _rows - tile % _rows) <= rows;
}

// So near that figures, with the names above their heads, would cover each other.
bool TownRoom::crowded(int tile) const {
    constexpr int COLUMNS = 4, ROWS = 3;
    return std::ranges::any_of(_places,
                               [&](const auto& place) { return within(tile, place.second.tile, COLUMNS, ROWS); });
}

// Any of the places where players arrive, if possible one where nobody stands.
int TownRoom::spawn() const {
    std::vector<int> free;
    std::ranges::remove_copy_if(_spawns, std::back_inserter(free), [this](int tile) { return crowded(tile); });
    const std::vector<int>& choice = free.empty() ? _spawns : free;
    return choice.empty() ? 0 : choice[_server.random(int(choice.size()))];
}

// The tile itself, or the nearest one to the left or right of it where nobody's face would be covered. With more room
// for each, residents would push an arriving player out of his friend's sight.
int TownRoom::beside(int tile) const {
    constexpr int FARTHEST = 8;
    const std::string_view walkable = rowOf(_server.rules(), _instance).attribute("walkable").value();
    for (int columns = 0; columns <= FARTHEST; ++columns)
        for (const int other : {tile - columns * _rows, tile + columns * _rows})
            if (other >= 0 && other < int(walkable.size()) && walkable[other] == '0' &&
                std::ranges::none_of(_places,
                                     [&](const auto& place) { return within(other, place.second.tile, 1, 1); }))
                return other;
    return tile;
}

// A place for a resident: in the open, apart from the others, and beside where players arrive.
int TownRoom::nearby() const {
    // Farther out when it is full. The first reach is what an arriving player sees between the buttons of his screen.
    constexpr int COLUMNS[] = {5, 16, 32, 48, 64}, ROWS[] = {2, 8, 16, 24, 32}, TRIES_PER_REACH = 150, ARRIVAL = 2;
    const pugi::xml_node room = rowOf(_server.rules(), _instance);
    const int start = spawn();
    for (int i = 0; i < int(std::size(ROWS)) * TRIES_PER_REACH; i++) {
        const int columns = COLUMNS[i / TRIES_PER_REACH], rows = ROWS[i / TRIES_PER_REACH];
        const int row = start % _rows + _server.random(2 * rows + 1) - rows;
        const int column = start / _rows + _server.random(2 * columns + 1) - columns;
        const int tile = column * _rows + row;
        if (inTheOpen(room, _rows, column, row) && !crowded(tile) &&
            std::ranges::none_of(_spawns, [&](int spawn) { return within(tile, spawn, ARRIVAL, ARRIVAL); }))
            return tile;
    }
    return start;
}

bool TownRoom::isFishing(const Player& player) const {
    return _places.at(&player).fishing.has(FISHING_ROD_ID);
}

void TownRoom::stroll(Player& player) {
    if (isFishing(player))
        return;
    onRequest(
        player,
        Message().put(ACTION_TYPE, int(PLAYER_MOVEMENT)).put(INSTANCE_TILE_ID, nearby()).put(INSTANCE_SPEED_MULT, 1));
}

void TownRoom::onChanged(const Player& player) {
    const std::string looks = looksOf(player);
    if (std::exchange(_places.at(&player).looks, looks) != looks)
        tell(PLAYER_UPDATE, player.profile());
}

// Each action is broadcast, also to its sender, whose client waits for it.
void TownRoom::onRequest(Player& player, const Message& message) {
    const auto action = InstanceAction(message.get(ACTION_TYPE, -1));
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
            // Without bait the turn ends at once.
            if (const Item bait{place.fishing.get(FISHING_BAIT_ID, -1), BAIT}; player.quantity(bait) > 0)
                player.take({bait});
            else
                return tell(FISHING_CATCH, told.put(FISHING_SUCCESS, false));
            told.add(cast(player, place, message));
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
        default:
            break;
    }
    tell(action, told);
}

Message TownRoom::cast(Player& player, Place& place, const Message& message) const {
    place.fishing.put(FISHING_STATE, CAST).put(FISHING_DISTANCE, message.get(FISHING_DISTANCE));
    place.fishing.put(FISHING_ITEM_ID, drawBite(_server, player, place.fishing));
    Message told;
    copyValues(place.fishing, told, FISHING_DISTANCE, FISHING_ITEM_ID);
    return told;
}

// The zone that was hit gives the chance; what has no bar comes by itself. A fish brings shells, a rare one more.
Message TownRoom::haul(Player& player, Place& place, const Message& message) const {
    const int fish = place.fishing.get(FISHING_ITEM_ID);
    const pugi::xml_node items = _server.rules().book("FishingBook").child("items");
    pugi::xml_node row = items.first_child();
    for (int i = 0; i < fish; i++)
        row = row.next_sibling();
    Items caught;
    const bool hooked = row && place.fishing.get(FISHING_STATE) >= CAST;
    if (hooked && _server.random(100) < 100 * chanceOf(row, message.get(FISHING_CHANCE_ID, -1))) {
        caught.push_back(Rules::stack(row));
        Item shells = Rules::stack(_server.rules().variables("fishingShopItem"));
        shells.quantity = 2 * (fish + 1);
        if (caught[0].type == FISH)
            caught.push_back(shells);
    }
    player.give(caught);
    const int weight = 100 + _server.random(900);
    if (!caught.empty() && caught[0].type == FISH) {
        countDeed(_server, player, Deed::FISH_CAUGHT);
        if (const std::optional<TimedEvent> contest = TimedEvent::current(_server, TimedEvent::FISHING))
            contest->score(player, weight, weight);
    }
    place.fishing.put(FISHING_STATE, IDLE);
    return listOf(caught).put(FISHING_ITEM_ID, fish).put(FISHING_WEIGHT, weight).put(FISHING_SUCCESS, !caught.empty());
}

}  // namespace world
