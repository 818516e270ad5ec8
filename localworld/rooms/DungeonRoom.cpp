#include "localworld/rooms/DungeonRoom.h"

#include <algorithm>

#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "localworld/rooms/TownRoom.h"
#include "runtime/time/Timer.h"
#include "server/ServerNames.h"

namespace world {

using namespace ServerConstants;

namespace {

enum Action {
    PLAYER_EXIT = 1,
    PLAYER_DEFEAT = 2,
    OBJECT_REMOVE = 4,
    OBJECT_ACTIVATE = 5,
    ENTITY_VALUES = 6,
    ENTITY_ORDER = 8,
    DUNGEON_COMPLETE = 9,
    USE_CONSUMABLE = 10,
    ITEMS_ADDED = 11,
    ITEMS_REMOVED = 12,
    OBJECT_DISABLE = 13,
    FAILURE = 14,
    CURRENCY_CHANGE = 15
};

enum Thing { ENEMY, TREASURE, BOSS, SHRINE, LOOTABLE, MERCHANT, ADVERT };

// Rooms and the ways between them: S the start, G the goal, . nothing, e an enemy, t a chest, T a locked one, h a
// shrine, c coins on the floor, l a heap of loot, m a merchant, a a stage.
constexpr int ROWS = 4, COLUMNS = 4;
constexpr const char* PLANS[][2 * ROWS - 1] = {
    {"S-e-t  ",  //
     "  |    ",  //
     "h-.-e-T",  //
     "  | | |",  //
     "m-e-l-.",  //
     "      |",  //
     "    a-G"},
    {"S-c-e-h",  //
     "|   |  ",  //
     "e-t c-e",  //
     "| |   |",  //
     ".-.-e m",  //
     "    | |",  //
     "T-l-G-."},
};

Message valuesOf(const Fighter& fighter) {
    return Message()
        .put(DUNGEON_ENTITY_INDEX, fighter.index)
        .put(DUNGEON_ENTITY_HEALTH_CURRENT, fighter.health)
        .put(DUNGEON_ENTITY_HEALTH_TOTAL, fighter.healthTotal)
        .put(DUNGEON_ENTITY_SHIELD_CURRENT, 0)
        .put(DUNGEON_ENTITY_SHIELD_TOTAL, 0)
        .put(DUNGEON_ENTITY_METER, fighter.meter)
        .put(DUNGEON_ENTITY_CONSUMABLES, fighter.potions);
}

}  // namespace

void DungeonRoom::open(GameServer& server, Player& player, Type type, const std::string& dungeon,
                       const Messages& teammates, const Message& scene, const Items& rewards) {
    const pugi::xml_node row =
        server.rules().book("DungeonBook").find_child_by_attribute("dungeon", "link", dungeon.c_str());
    if (!row)
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    const Ref<DungeonRoom> room =
        make<DungeonRoom>(server, type, row, Fighter::party(server, player, teammates), scene, rewards);
    Timers::after(0, player.session, [room, &player] {
        room->enter(player);
        GameServer::tell(player, GAME_DALC, GameCommand::ENTER_DUNGEON, room->entry(player));
    });
}

DungeonRoom::DungeonRoom(GameServer& server, Type type, pugi::xml_node row, std::vector<Fighter> party,
                         const Message& scene, const Items& rewards)
    : Room(ServerExtensions::DUNGEON_EXTENSION),
      _server(server),
      _type(type),
      _row(row),
      _party(std::move(party)),
      _scene(scene),
      _rewards(rewards) {
    lay();
}

void DungeonRoom::lay() {
    const auto& plan = PLANS[_server.random(std::size(PLANS))];
    const auto sign = [&](int line, int letter) {
        const bool inside = line >= 0 && line < 2 * ROWS - 1 && letter >= 0 && letter < 2 * COLUMNS - 1;
        return inside ? plan[line][letter] : ' ';
    };
    for (int row = 0; row < ROWS; row++)
        for (int column = 0; column < COLUMNS; column++) {
            const char what = sign(2 * row, 2 * column);
            if (what == ' ')
                continue;
            if (what == 'S')
                _here = {row, column};
            if (what == 'G')
                _goal = {row, column};
            _nodes[{row, column}] = object(what)
                                        .put(DUNGEON_NODE_ROW, row)
                                        .put(DUNGEON_NODE_COLUMN, column)
                                        .put(DUNGEON_NODE_UP, sign(2 * row - 1, 2 * column) == '|')
                                        .put(DUNGEON_NODE_DOWN, sign(2 * row + 1, 2 * column) == '|')
                                        .put(DUNGEON_NODE_LEFT, sign(2 * row, 2 * column - 1) == '-')
                                        .put(DUNGEON_NODE_RIGHT, sign(2 * row, 2 * column + 1) == '-')
                                        .put(DUNGEON_NODE_SEEN, what == 'S');
        }
}

Message DungeonRoom::object(char sign) {
    const auto make = [](Thing type, int row) {
        return Message().put(DUNGEON_OBJECT_TYPE, type).put(DUNGEON_OBJECT_ID, row).put(DUNGEON_NODE_EMPTY, false);
    };
    const auto enemies = _row.child("enemies").children("enemy");
    switch (sign) {
        case 'G':
            if (_row.child("boss"))
                return make(BOSS, 0);
            [[fallthrough]];
        case 'e':
            return make(ENEMY, _server.random(int(std::distance(enemies.begin(), enemies.end()))));
        case 't':
            return make(TREASURE, 0);
        case 'T':
            return make(TREASURE, 1);
        case 'h':
            return make(SHRINE, 0);
        case 'c':
            return make(LOOTABLE, 0).add(listOf({{GOLD, CURRENCY, 20 + _server.random(30)}}));
        case 'l':
            return make(LOOTABLE, 2);
        case 'm':
            return make(MERCHANT, 0).add(listOf(_server.loot(1)));
        case 'a':
            return make(ADVERT, 0);
        default:
            return Message().put(DUNGEON_NODE_EMPTY, true);
    }
}

Message DungeonRoom::entry(const Player& player) {
    Messages nodes, members;
    for (const auto& [place, node] : _nodes)
        nodes.push_back(node);
    for (const Fighter& fighter : _party) {
        const Player* member = fighter.type == Fighter::PLAYER ? _server.find(fighter.id) : nullptr;
        members.push_back((member ? member->profile() : Message())
                              .put(DUNGEON_ENTITY_ID, fighter.id)
                              .put(DUNGEON_ENTITY_TYPE, fighter.type)
                              .put(DUNGEON_ENTITY_POWER, fighter.power)
                              .put(DUNGEON_ENTITY_STAMINA, fighter.stamina)
                              .put(DUNGEON_ENTITY_AGILITY, fighter.agility)
                              .add(valuesOf(fighter)));
    }
    const Message party = Message()
                              .put(CHARACTER_ID, player.id())
                              .put(DUNGEON_PLAYER_ROW, _here.first)
                              .put(DUNGEON_PLAYER_COLUMN, _here.second)
                              .put(DUNGEON_ENTITIES, std::move(members));
    Message entry = _scene;
    return sign(entry)
        .put(DUNGEON_ID, Rules::placeOf(_row))
        .put(DUNGEON_TYPE, _type)
        .put(DUNGEON_ROWS, ROWS)
        .put(DUNGEON_COLUMNS, COLUMNS)
        .put(DUNGEON_NODES, std::move(nodes))
        .put(DUNGEON_PLAYERS, {party});
}

void DungeonRoom::onRequest(Player& player, const Message& message) {
    switch (message.get(ACTION_TYPE)) {
        case PLAYER_EXIT:
            return leaveForTown(player);
        case OBJECT_ACTIVATE:
            return activate(player, message);
        case ENTITY_ORDER:
            return tell(ENTITY_ORDER, Message()
                                          .put(DUNGEON_PLAYER_CHARID, player.id())
                                          .put(DUNGEON_ENTITIES.as<std::vector<int>>(),
                                               message.get(DUNGEON_ENTITIES.as<std::vector<int>>())));
        case USE_CONSUMABLE:
            return usePotion(player, message);
        default:
            return tell(FAILURE, Message().put(ERROR_CODE, ErrorCode::CANNOT_USE_ITEM));
    }
}

// The way that the client tells ends with the room of the object.
void DungeonRoom::activate(Player& player, const Message& message) {
    const auto& rows = message.get(DUNGEON_ROWS.as<std::vector<int>>());
    const auto& columns = message.get(DUNGEON_COLUMNS.as<std::vector<int>>());
    const Place place = rows.empty() || columns.empty() ? Place(-1, -1) : Place(rows.back(), columns.back());
    const auto node = _nodes.find(place);
    if (player.fight || node == _nodes.end() || node->second.get(DUNGEON_NODE_EMPTY))
        return tell(FAILURE, Message().put(ERROR_CODE, ErrorCode::ITEM_DOESNT_EXIST));
    _here = place;
    const Message& object = node->second;
    const int row = object.get(DUNGEON_OBJECT_ID);
    const bool declined = message.has(CURRENCY_ID) && message.get(CURRENCY_COST) == 0;
    switch (object.get(DUNGEON_OBJECT_TYPE)) {
        case ENEMY:
            return fight(player, row, false);
        case BOSS:
            return fight(player, 0, true);
        case SHRINE:
            for (Fighter& fighter : _party)
                fighter.heal(fighter.healthTotal / 2);
            tellValues(player, true);
            node->second.put(DUNGEON_NODE_EMPTY, true);
            return tell(OBJECT_DISABLE,
                        Message().put(DUNGEON_NODE_ROW, place.first).put(DUNGEON_NODE_COLUMN, place.second));
        default:
            if (declined)
                return removeObject(false);
            return shop(player, message);
    }
}

// Whatever has something to take, for nothing or for a price.
void DungeonRoom::shop(Player& player, const Message& message) {
    constexpr int LOCKED = 1, KEY = 1;
    const Message object = _nodes[_here];
    const int type = object.get(DUNGEON_OBJECT_TYPE);
    const Items offered = itemsOf(object);
    try {
        if (type == TREASURE && object.get(DUNGEON_OBJECT_ID) == LOCKED) {
            player.take({{KEY, CONSUMABLE}});
            tell(ITEMS_REMOVED, listOf({{KEY, CONSUMABLE}}));
        }
        if (type == MERCHANT)
            player.pay(message.get(CURRENCY_ID), message.get(CURRENCY_COST));
    } catch (const Refusal& refusal) {
        return tell(FAILURE, Message().put(ERROR_CODE, refusal.code));
    }
    // The client has picked up coins from the floor by itself.
    const Items items = offered.empty() ? _server.loot(2) : offered;
    player.give(items);
    Message purse;
    copyValues(player.values, purse, CHARACTER_GOLD, CHARACTER_CREDITS);
    tell(CURRENCY_CHANGE, purse);
    if (type != LOOTABLE || offered.empty())
        tell(ITEMS_ADDED, listOf(items));
    removeObject(true);
}

void DungeonRoom::removeObject(bool used) {
    _nodes[_here].put(DUNGEON_NODE_EMPTY, true);
    tell(OBJECT_REMOVE, Message()
                            .put(DUNGEON_NODE_ROW, _here.first)
                            .put(DUNGEON_NODE_COLUMN, _here.second)
                            .put(DUNGEON_OBJECT_USED, used));
}

// One in three times somebody small has come along whom one might keep.
void DungeonRoom::fight(Player& player, int enemy, bool boss) {
    const Rules& rules = _server.rules();
    const double strength = 15 * _row.attribute("statMult").as_double(1) * (boss ? 1.3 : 1);
    pugi::xml_node who = _row.child(boss ? "boss" : "enemies");
    for (who = boss ? who : who.child("enemy"); enemy > 0; enemy--)
        who = who.next_sibling("enemy");
    std::vector<Fighter> enemies = Fighter::encounter(_server, who.attribute("encounter").value(), strength);
    if (const Items familiars = rules.all(FAMILIAR); !boss && !familiars.empty() && _server.random(3) == 0) {
        const int id = familiars[_server.random(int(familiars.size()))].id;
        Fighter& familiar = enemies.emplace_back(Fighter::ofNpc(_server, 0, strength));
        familiar.abilities = Fighter::ofFamiliar(_server, id, player).abilities;
        familiar.type = Fighter::FAMILIAR;
        familiar.id = familiar.familiar = id;
    }
    static constexpr Fight::Type TYPES[] = {Fight::ZONE, Fight::ZONE, Fight::RAID, Fight::RIFT, Fight::GVE};
    const Message scene = Message().put(DUNGEON_ID, Rules::placeOf(_row)).put(BATTLE_BOSS, boss);
    make<Fight>(_server, TYPES[_type], scene, _party, std::move(enemies))->start();
}

// The client keeps all this until it has left the battle.
void DungeonRoom::onFightOver(Player& player, bool won, const std::vector<Fighter>& fighters) {
    for (Fighter& member : _party) {
        const Fighter& after = fighters[member.index];
        member.health = after.health;
        member.meter = after.meter;
        member.potions = after.potions;
    }
    tellValues(player, false);
    if (!won)
        return tell(PLAYER_DEFEAT, Message().put(DUNGEON_PLAYER_CHARID, player.id()));
    removeObject(false);
    if (_here == _goal)
        complete(player);
}

void DungeonRoom::complete(Player& player) {
    player.give(_rewards);
    if (_type == ZONE)
        player.completeNode(_scene.get(ZONE_ID), _scene.get(ZONE_NODE_ID), _scene.get(ZONE_DIFFICULTY));
    tell(DUNGEON_COMPLETE, listOf(_rewards));
}

void DungeonRoom::tellValues(const Player& player, bool display) {
    Messages values;
    for (const Fighter& fighter : _party)
        values.push_back(valuesOf(fighter));
    tell(ENTITY_VALUES, Message()
                            .put(DUNGEON_PLAYER_CHARID, player.id())
                            .put(DUNGEON_DISPLAY, display)
                            .put(DUNGEON_ENTITIES, std::move(values)));
}

void DungeonRoom::usePotion(Player& player, const Message& message) {
    const Item potion(message.get(ITEM_ID), CONSUMABLE);
    const int index = message.get(DUNGEON_ENTITY_INDEX);
    if (index < 0 || index >= int(_party.size()) || _party[index].potions == 0 || player.quantity(potion) == 0)
        return tell(FAILURE, Message().put(ERROR_CODE, ErrorCode::DONT_OWN_ITEM));
    Fighter& fighter = _party[index];
    player.take({potion});
    fighter.potions--;
    fighter.heal(fighter.healthTotal / 2);
    tell(ITEMS_REMOVED, listOf({potion}));
    tellValues(player, true);
    tell(USE_CONSUMABLE, Message()
                             .put(DUNGEON_PLAYER_CHARID, player.id())
                             .put(DUNGEON_ENTITY_INDEX, index)
                             .put(DUNGEON_ENTITY_CONSUMABLES, fighter.potions));
}

void DungeonRoom::leaveForTown(Player& player) {
    tell(PLAYER_EXIT, Message().put(DUNGEON_PLAYER_CHARID, player.id()));
    TownRoom::bring(_server, player);
}

}  // namespace world
