#include "localworld/rooms/DungeonRoom.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <sstream>

#include "localworld/game/Bonuses.h"
#include "localworld/game/Brawl.h"
#include "localworld/game/Controls.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "localworld/game/Quests.h"
#include "localworld/game/Record.h"
#include "localworld/game/Rows.h"
#include "localworld/rooms/TownRoom.h"
#include "runtime/time/Timer.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/DungeonAction.h"
#include "server/DungeonConstants.h"
#include "server/GameConstants.h"
#include "server/ServerNames.h"

namespace world {

using namespace ServerConstants;

namespace {

enum Thing { ENEMY, TREASURE, BOSS, SHRINE, LOOTABLE, MERCHANT, ADVERT };
// The rows of the objects in the dungeon table.
enum { CHEST, LOCKED_CHEST };
enum { COINS, PURSE, HEAP };
enum { TRADER, BLOCKING_TRADER };
const Item KEY(1, CONSUMABLE);

// Of an enemy in a dungeon whose multiplier is 1, and how much stronger a boss's company is.
constexpr double BASE_STRENGTH = 15, BOSS_STRENGTH = 1.3;

// The run that the player is on, or was on when the connection ended.
struct OpenRun {
    Ref<DungeonRoom> room;
    std::string instance;
    bool interrupted = false, offered = false;
};

// This runs before the player leaves a fight, which therefore does not count.
void interrupt(GameServer&, Player& player) {
    player.state<OpenRun>().interrupted = true;
}

std::string startRun(GameServer& server, std::istream& words) {
    Player& player = readPlayer(server, words);
    std::string link, plan;
    words >> link >> plan;
    const pugi::xml_node dungeon = DungeonRoom::row(server.rules(), link);
    const std::set<std::string> plans = FloorPlan::names();
    if (!dungeon || !(plan.empty() || plans.contains(plan))) {
        std::string dungeons;
        for (const pugi::xml_node row : server.rules().book("DungeonBook").children("dungeon"))
            dungeons += std::string(" ") + row.attribute("link").value();
        return fmt::format("the dungeons are{}\nthe plans are {}\n", dungeons, fmt::join(plans, " "));
    }
    DungeonRoom::open(server, player, {.type = DungeonRoom::RAID, .dungeon = dungeon, .plan = plan});
    return player.name() + " enters " + link + "\n";
}

const Feature DUNGEONS({.logout = interrupt,
                        .commands = {{"dungeon", "PLAYER DUNGEON [PLAN]", "sends a player into a dungeon", startRun}}});

FloorPlan planFor(const GameServer& server, const DungeonRoom::Run& run) {
    std::vector<std::string> names;
    std::istringstream list(run.plan.empty() ? run.dungeon.attribute("plans").as_string("halls") : run.plan);
    for (std::string name; std::getline(list, name, ',');)
        names.push_back(name);
    return FloorPlan::named(names.at(server.random(int(names.size()))));
}

// Familiars must be owned or lent, and players be friends or of the same guild.
void checkTeam(const GameServer& server, const Player& player, const DungeonRoom::Run& run) {
    constexpr int LENT_COPIES = 2;
    const auto allowed = [&](const char* kind) { return run.rules.attribute(kind).as_bool(true); };
    const std::string lent = std::string(",") + run.rules.attribute("familiarsAdded").value() + ",";
    std::map<int, int> copies;
    for (const Message& mate : run.teammates) {
        const int id = mate.get(TEAMMATE_ID);
        if (mate.get(TEAMMATE_TYPE) != TEAMMATE_PLAYER) {
            const int owned = allowed("allowFamiliars") ? player.quantity({id, FAMILIAR}) : 0;
            if (++copies[id] > owned + (lent.find("," + std::to_string(id) + ",") != lent.npos ? LENT_COPIES : 0))
                throw Refusal{ErrorCode::DONT_OWN_ITEM};
            continue;
        }
        const Player* other = server.find(id);
        const bool guildmate = other && player.guild && other->guild == player.guild;
        if (other != &player && !(allowed("allowFriends") && player.friends.contains(id)) &&
            !(allowed("allowGuildmates") && guildmate))
            throw Refusal{ErrorCode::NOT_CURRENTLY_FRIENDS};
    }
}

void addDamageModifiers(Fighter& fighter, pugi::xml_node runRules) {
    for (const char* type : {"damagegivebonus", "damagereceivebonus"})
        fighter.modifiers[type] += Rules::modifier(runRules, type);
}

Message barsOf(const Fighter& fighter) {
    return Message()
        .put(DUNGEON_ENTITY_INDEX, fighter.index)
        .put(DUNGEON_ENTITY_HEALTH_CURRENT, fighter.health)
        .put(DUNGEON_ENTITY_HEALTH_TOTAL, fighter.healthTotal)
        .put(DUNGEON_ENTITY_SHIELD_CURRENT, fighter.shield)
        .put(DUNGEON_ENTITY_SHIELD_TOTAL, fighter.shieldTotal)
        .put(DUNGEON_ENTITY_METER, fighter.meter);
}

Message cellOf(FloorPlan::Place place) {
    return Message().put(DUNGEON_NODE_ROW, place.first).put(DUNGEON_NODE_COLUMN, place.second);
}

Message partyOf(const Player& player) {
    return Message().put(DUNGEON_PLAYER_CHARID, player.id());
}

}  // namespace

pugi::xml_node DungeonRoom::row(const Rules& rules, const std::string& link) {
    return rules.book("DungeonBook").find_child_by_attribute("dungeon", "link", link.c_str());
}

pugi::xml_node DungeonRoom::row(const Rules& rules, int id) {
    return rowAt(rules.book("DungeonBook"), "dungeon", id);
}

void DungeonRoom::open(GameServer& server, Player& player, Run run) {
    if (!run.dungeon)
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    if (!player.session)
        throw Refusal{ErrorCode::PLAYER_OFFLINE};
    if (controlsOf(server, *player.session).dungeonsDisabled)
        throw Refusal{ErrorCode::DUNGEONS_DISABLED};
    if (player.fight)
        throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
    if (const OpenRun& open = player.state<OpenRun>(); open.room && !open.interrupted)
        throw Refusal{ErrorCode::ALREADY_IN_DUNGEON};
    checkTeam(server, player, run);
    const Ref<DungeonRoom> room = make<DungeonRoom>(server, player, run);
    player.take(run.cost);
    static constexpr TeamType TEAM_TYPES[] = {{}, TEAM_PVE, TEAM_RAID, TEAM_RIFT, TEAM_GVE};
    player.keepTeam(TEAM_TYPES[run.type], run.rules, run.teammates);
    giveUp(player);
    Brawl::leave(server, player);
    player.state<OpenRun>() = {room, player.session->instance()};
    Timers::after(0, player.session, [room] { room->bringIn(); });
}

void DungeonRoom::welcome(GameServer& server, Player& player) {
    OpenRun& open = player.state<OpenRun>();
    if (open.room && open.room->_lost)
        giveUp(player);
    if (open.room && open.offered && open.instance == player.session->instance()) {
        open.interrupted = open.offered = false;
        return open.room->bringIn();
    }
    TownRoom::bring(server, player);
    open.offered = bool(open.room);
    if (open.offered)
        GameServer::tell(player, GAME_DALC, GameCommand::RECONNECT_DUNGEON,
                         Message().put(SERVER_RECONNECT_ID, open.instance));
}

void DungeonRoom::giveUp(Player& player) {
    if (const OpenRun& open = player.state<OpenRun>(); open.room && open.interrupted)
        Ref(open.room)->end();
}

void DungeonRoom::end() {
    _player.state<OpenRun>() = {};
}

DungeonRoom::DungeonRoom(GameServer& server, Player& player, Run run)
    : Room(ServerExtensions::DUNGEON_EXTENSION),
      _server(server),
      _player(player),
      _run(std::move(run)),
      _plan(planFor(server, _run)),
      _party(Fighter::party(server, player, _run.teammates, _run.rules)),
      _finds(Rules::stacks(_run.dungeon.child("finds"))) {
    for (Fighter& fighter : _party) {
        fighter.potions = server.rules().variable("dungeonConsumableLimit");
        addDamageModifiers(fighter, _run.rules);
    }
    furnish();
}

void DungeonRoom::furnish() {
    for (const auto& [place, cell] : _plan.cells) {
        if (cell.sign == 'S')
            _here = place;
        if (Message object = objectFor(cell.sign); object.has(DUNGEON_OBJECT_ID))
            _objects[place] = std::move(object);
    }
    const auto stranger = [this](const auto& other) {
        return other->resident && std::ranges::none_of(_party, [&](const Fighter& member) {
                   return member.type == Fighter::PLAYER && member.id == other->id();
               });
    };
    if (const auto found = std::ranges::find_if(_server.players(), stranger);
        found != _server.players().end() && !placesOf('p').empty())
        _company = found->get();
}

std::vector<DungeonRoom::Place> DungeonRoom::placesOf(char sign) const {
    std::vector<Place> places;
    for (const auto& [place, cell] : _plan.cells)
        if (cell.sign == sign)
            places.push_back(place);
    return places;
}

Message DungeonRoom::objectFor(char sign) {
    const auto thing = [](Thing type, int row) {
        return Message().put(DUNGEON_OBJECT_TYPE, type).put(DUNGEON_OBJECT_ID, row);
    };
    const auto foes = [&](Thing type, int row) {
        Message object = thing(type, row);
        std::vector<int> npcs;
        for (const Fighter& foe : Fighter::encounter(_server, enemyRow(object).attribute("encounter").value(), 1))
            npcs.push_back(foe.id);
        return object.put(NPCS, npcs);
    };
    const auto gold = [this](int least) {
        return listOf({{GOLD, CURRENCY, int((least + _server.random(least)) * std::sqrt(strength() / BASE_STRENGTH))}});
    };
    const int enemies = rowCount(_run.dungeon.child("enemies"), "enemy");
    switch (sign) {
        case 'G':
            return _run.dungeon.child("boss") ? foes(BOSS, 0) : foes(ENEMY, enemies - 1);
        case 'e':
            return foes(ENEMY, _server.random(enemies));
        case 't':
        case 'T':
            return thing(TREASURE, sign == 'T' ? LOCKED_CHEST : CHEST);
        case 'h':
            return thing(SHRINE, 0);
        case 'c':
            return thing(LOOTABLE, COINS).add(gold(20));
        case 'u':
            return thing(LOOTABLE, PURSE).add(gold(35));
        case 'l':
            return thing(LOOTABLE, HEAP);
        case 'm':
        case 'M':
            return thing(MERCHANT, sign == 'M' ? BLOCKING_TRADER : TRADER).add(listOf(loot(1)));
        case 'a':
            return thing(ADVERT, 0);
        default:
            return std::isdigit(sign) ? foes(ENEMY, std::min(sign - '0', enemies - 1)) : Message();
    }
}

pugi::xml_node DungeonRoom::enemyRow(const Message& object) const {
    if (object.get(DUNGEON_OBJECT_TYPE) == BOSS)
        return _run.dungeon.child("boss");
    return rowAt(_run.dungeon.child("enemies"), "enemy", object.get(DUNGEON_OBJECT_ID));
}

double DungeonRoom::strength() const {
    return BASE_STRENGTH * _run.dungeon.attribute("statMult").as_double(1) * _run.strength;
}

// Chests give the dungeon's own finds first, one each.
Items DungeonRoom::nextFind() {
    if (_finds.empty())
        return loot(2);
    const Item find = _finds.front();
    _finds.erase(_finds.begin());
    return {find};
}

Items DungeonRoom::loot(int count) const {
    return drawLoot(_server, count, _run.dungeon.attribute("tier").as_int());
}

void DungeonRoom::bringIn() {
    enter(_player);
    _worn = _player.get(CHARACTER_EQUIPMENT);
    Messages rooms, parties{partyRecord(_player, _here, _party)};
    for (const auto& [place, cell] : _plan.cells) {
        const auto object = _objects.find(place);
        rooms.push_back(cellOf(place)
                            .put(DUNGEON_NODE_UP, cell.up)
                            .put(DUNGEON_NODE_DOWN, cell.down)
                            .put(DUNGEON_NODE_LEFT, cell.left)
                            .put(DUNGEON_NODE_RIGHT, cell.right)
                            .put(DUNGEON_NODE_EMPTY, object == _objects.end())
                            .put(DUNGEON_NODE_SEEN, _walked.contains(place))
                            .add(object == _objects.end() ? Message() : object->second));
    }
    if (_company)
        parties.push_back(partyRecord(*_company, placesOf('p').front(), Fighter::party(_server, *_company, {})));
    Message entry = _run.scene;
    GameServer::tell(_player, GAME_DALC, GameCommand::ENTER_DUNGEON,
                     sign(entry)
                         .put(DUNGEON_ID, Rules::placeOf(_run.dungeon))
                         .put(DUNGEON_TYPE, _run.type)
                         .put(DUNGEON_ROWS, _plan.rows)
                         .put(DUNGEON_COLUMNS, _plan.columns)
                         .put(DUNGEON_NODES, std::move(rooms))
                         .put(DUNGEON_PLAYERS, std::move(parties)));
}

Message DungeonRoom::partyRecord(const Player& owner, Place place, const std::vector<Fighter>& party) const {
    Messages members;
    for (const Fighter& fighter : party)
        members.push_back(memberRecord(fighter)
                              .put(DUNGEON_ENTITY_ID, fighter.id)
                              .put(DUNGEON_ENTITY_TYPE, fighter.type)
                              .put(DUNGEON_ENTITY_CONSUMABLES, fighter.potions));
    return idOf(owner)
        .put(DUNGEON_PLAYER_ROW, place.first)
        .put(DUNGEON_PLAYER_COLUMN, place.second)
        .put(DUNGEON_ENTITIES, std::move(members));
}

Message DungeonRoom::memberRecord(const Fighter& fighter) const {
    const Player* player = fighter.type == Fighter::PLAYER ? _server.find(fighter.id) : nullptr;
    return (player ? player->profile() : Message())
        .put(DUNGEON_ENTITY_POWER, fighter.power)
        .put(DUNGEON_ENTITY_STAMINA, fighter.stamina)
        .put(DUNGEON_ENTITY_AGILITY, fighter.agility)
        .add(barsOf(fighter));
}

void DungeonRoom::tellValues(bool display) {
    Messages values;
    for (const Fighter& fighter : _party)
        values.push_back(barsOf(fighter).put(DUNGEON_ENTITY_CONSUMABLES, fighter.potions));
    tell(DungeonAction::ENTITY_VALUES,
         partyOf(_player).put(DUNGEON_DISPLAY, display).put(DUNGEON_ENTITIES, std::move(values)));
}

void DungeonRoom::onRequest(Player&, const Message& message) {
    switch (DungeonAction(message.get(ACTION_TYPE))) {
        case DungeonAction::PLAYER_EXIT:
            if (_player.fight)
                throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
            tell(DungeonAction::PLAYER_EXIT, partyOf(_player));
            end();
            return TownRoom::bring(_server, _player);
        case DungeonAction::OBJECT_ACTIVATE:
            return activate(message);
        case DungeonAction::ENTITY_ORDER:
            return reorder(message.get(DUNGEON_ENTITIES.as<std::vector<int>>()));
        case DungeonAction::USE_CONSUMABLE:
            return usePotion({message.get(ITEM_ID), CONSUMABLE}, message.get(DUNGEON_ENTITY_INDEX));
        default:
            throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    }
}

void DungeonRoom::refuse(const Player&, int, const Refusal& refusal) {
    tell(DungeonAction::ERROR, Message().put(ERROR_CODE, refusal.code));
}

// New equipment and spent stat points count at once. Wounds stay as deep as they were.
void DungeonRoom::onChanged(const Player&) {
    Fighter& member = *std::ranges::find_if(
        _party, [this](const Fighter& each) { return each.type == Fighter::PLAYER && each.id == _player.id(); });
    Fighter now = Fighter::ofPlayer(_server, _player);
    if (_player.fight || (now.strength() == member.strength() && _worn == _player.get(CHARACTER_EQUIPMENT)))
        return;
    _worn = _player.get(CHARACTER_EQUIPMENT);
    now.index = member.index;
    now.controller = member.controller;
    now.carryOver(member);
    addDamageModifiers(now, _run.rules);
    now.shield = std::min(now.shield, now.shieldTotal);
    if (member.alive())
        now.health = std::max(1, now.healthTotal - (member.healthTotal - member.health));
    member = now;
    tell(DungeonAction::ENTITY_UPDATE, partyOf(_player).add(memberRecord(member)));
}

// The way that the client tells ends with the room of the object.
void DungeonRoom::activate(const Message& request) {
    const auto& rows = request.get(DUNGEON_ROWS.as<std::vector<int>>());
    const auto& columns = request.get(DUNGEON_COLUMNS.as<std::vector<int>>());
    if (_player.fight || _lost)
        throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
    if (rows.empty() || rows.size() != columns.size() || !_objects.contains({rows.back(), columns.back()}))
        throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
    for (std::size_t step = 0; step < rows.size(); step++)
        _walked.emplace(rows[step], columns[step]);
    const Place place(rows.back(), columns.back());
    const Message object = _objects[place];
    const int type = object.get(DUNGEON_OBJECT_TYPE);
    if (type == ENEMY || type == BOSS)
        return fight(place);
    _here = place;
    if (request.get(CURRENCY_ID, -1) == 0 && request.get(CURRENCY_COST, -1) == 0)
        removeObject(false);
    else if (type == SHRINE)
        useShrine();
    else
        collect(object, request);
}

// It heals the living, gives them a shield, and fills their meters.
void DungeonRoom::useShrine() {
    for (Fighter& fighter : _party)
        if (fighter.alive()) {
            fighter.heal(fighter.healthTotal / 2);
            fighter.shield = std::max(fighter.shield, fighter.shieldTotal / 2);
            fighter.meter = Fighter::FULL_METER;
        }
    tellValues(true);
    _objects.erase(_here);
    tell(DungeonAction::OBJECT_DISABLE, cellOf(_here));
}

void DungeonRoom::collect(const Message& object, const Message& request) {
    const int type = object.get(DUNGEON_OBJECT_TYPE);
    const Items carried = itemsOf(object);
    if (type == MERCHANT)
        payMerchant(carried.at(0), request);
    if (type == TREASURE && object.get(DUNGEON_OBJECT_ID) == LOCKED_CHEST) {
        _player.take({KEY});
        tell(DungeonAction::ITEMS_REMOVED, listOf({KEY}));
    }
    const Items items = _player.give(!carried.empty() ? carried : type == TREASURE ? nextFind() : loot(1));
    // The client adds coins and purses to its gold by itself.
    if (type != LOOTABLE || carried.empty())
        tell(DungeonAction::ITEMS_ADDED, listOf(items));
    removeObject(true);
}

void DungeonRoom::payMerchant(const Item& offer, const Message& request) {
    const Rules& rules = _server.rules();
    const int serviceID = rules.rarityOf(rules.item(offer)).attribute("merchantServiceID").as_int();
    const pugi::xml_node service = rules.item({serviceID, SERVICE});
    const int currency = service.attribute("costCredits").as_int() > 0 ? CREDITS : GOLD;
    const int price = service.attribute(currency == CREDITS ? "costCredits" : "costGold").as_int();
    if (request.get(CURRENCY_ID) != currency)
        throw Refusal{ErrorCode::INVALID_CURRENCY};
    if (request.get(CURRENCY_COST) != price)
        throw Refusal{ErrorCode::INVALID_COST};
    _player.pay(currency, price);
    Message purse;
    copyValues(_player.values, purse, CHARACTER_GOLD, CHARACTER_CREDITS);
    tell(DungeonAction::CURRENCY, purse);
}

void DungeonRoom::removeObject(bool used) {
    _objects.erase(_here);
    tell(DungeonAction::OBJECT_REMOVE, cellOf(_here).put(DUNGEON_OBJECT_USED, used));
}

void DungeonRoom::reorder(const std::vector<int>& order) {
    if (!std::ranges::is_permutation(order, _party, {}, {}, &Fighter::index))
        throw Refusal{ErrorCode::INVALID_QTY};
    std::ranges::sort(_party, {}, [&](const Fighter& fighter) { return std::ranges::find(order, fighter.index); });
    tell(DungeonAction::ENTITY_ORDER, partyOf(_player).put(DUNGEON_ENTITIES.as<std::vector<int>>(), order));
}

void DungeonRoom::usePotion(const Item& potion, int index) {
    const auto fighter = std::ranges::find(_party, index, &Fighter::index);
    if (fighter != _party.end() && fighter->potions <= 0)
        throw Refusal{ErrorCode::DUNGEON_CONSUMABLE_LIMIT};
    Arena arena(_server);
    if (fighter == _party.end() || _player.fight || !arena.canDrink(*fighter, potion))
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    _player.take({potion});
    arena.drink(*fighter, potion);
    tell(DungeonAction::ITEMS_REMOVED, listOf({potion}));
    tellValues(true);
    countInRecord(_player, CHARACTER_CONSUMABLES_USED);
    tell(DungeonAction::USE_CONSUMABLE,
         partyOf(_player).put(DUNGEON_ENTITY_INDEX, index).put(DUNGEON_ENTITY_CONSUMABLES, fighter->potions));
}

void DungeonRoom::fight(Place place) {
    static constexpr Fight::Type TYPES[] = {Fight::ZONE, Fight::ZONE, Fight::RAID, Fight::RIFT, Fight::GVE};
    const bool boss = _objects[place].get(DUNGEON_OBJECT_TYPE) == BOSS;
    const pugi::xml_node enemy = enemyRow(_objects[place]);
    std::vector<Fighter> foes =
        Fighter::encounter(_server, enemy.attribute("encounter").value(), strength() * (boss ? BOSS_STRENGTH : 1));
    if (const int familiar = boss ? 0 : wildFamiliar(enemy))
        foes.push_back(Fighter::ofWildFamiliar(_server, familiar, strength()));
    const Ref<DungeonRoom> room(this);
    make<Fight>(
        _server, TYPES[_run.type], Message().put(DUNGEON_ID, Rules::placeOf(_run.dungeon)).put(BATTLE_BOSS, boss),
        _party, foes,
        Fight::Options{.prize = [=](Player&, const Fight::Outcome& outcome) { return room->prize(enemy, outcome); },
                       .rules = _run.rules,
                       .over = [=](Player&, const Fight::Outcome& outcome) { room->afterFight(place, outcome); }})
        ->start();
}

// The familiar that joins the enemies: the one that the row names, else a random one by its rarity's chance, or 0.
// The guided start leaves nothing to chance: the guide would spend all of a new player's gold on a rare one.
int DungeonRoom::wildFamiliar(pugi::xml_node enemy) const {
    if (enemy.attribute("familiar") || enemy.attribute("exp"))
        return enemy.attribute("familiar").as_int();
    const Rules& rules = _server.rules();
    const Items familiars = rules.all(FAMILIAR);
    const Item familiar = familiars.at(_server.random(int(familiars.size())));
    const pugi::xml_node row = rules.item(familiar);
    const double trust =
        1 + Bonuses(rules, _player).total("familiarchance") + Rules::modifier(_run.rules, "familiarchance");
    const double chance = rules.rarityOf(row).attribute("captureChancePerc").as_double() * trust;
    return row.attribute("obtainable").as_bool(true) && _server.random(100) < chance ? familiar.id : 0;
}

Items DungeonRoom::prize(pugi::xml_node enemy, const Fight::Outcome& outcome) const {
    if (!outcome.won)
        return {};
    double beaten = 0;
    for (const Fighter& fighter : outcome.fighters)
        beaten += fighter.attacker ? 0 : fighter.strength();
    // A row that sets the experience is part of the guided start, where nothing is left to chance.
    const pugi::xml_attribute experience = enemy.attribute("exp");
    Items prize = loot(!experience && _server.random(100) < 50 * outcome.finds);
    std::ranges::copy(Rules::stacks(enemy), std::back_inserter(prize));
    prize.emplace_back(EXPERIENCE, CURRENCY, int(experience.as_double(30 + 1.5 * beaten)));
    prize.emplace_back(GOLD, CURRENCY, int(10 + beaten));
    return prize;
}

// The client holds all this back until it has left the battle.
void DungeonRoom::afterFight(Place place, const Fight::Outcome& outcome) {
    if (_player.state<OpenRun>().interrupted)
        return;
    for (std::size_t member = 0; member < _party.size(); member++)
        _party[member].carryOver(outcome.fighters[member]);
    tellValues(false);
    if (!outcome.won) {
        _lost = true;
        return tell(DungeonAction::PLAYER_DEFEAT, partyOf(_player));
    }
    if (_objects[place].get(DUNGEON_OBJECT_TYPE) == BOSS)
        countDeed(_server, _player, Deed::BOSS_BEATEN);
    _here = place;
    removeObject(false);
    if (const Player* company = std::exchange(_company, nullptr))
        tell(DungeonAction::PLAYER_EXIT, partyOf(*company));
    if (_plan.cells.at(place).sign == 'G')
        complete();
}

void DungeonRoom::complete() {
    countDeed(_server, _player, Deed::DUNGEON_COMPLETED);
    countInRecord(_player, _run.type == RAID   ? CHARACTER_RAIDS_COMPLETED
                           : _run.type == RIFT ? CHARACTER_RIFTS_COMPLETED
                                               : CHARACTER_DUNGEONS_COMPLETED);
    Messages chests;
    for (const Place& place : placesOf('x'))
        chests.push_back(cellOf(place).add(_objects[place] = objectFor('t')));
    if (!chests.empty())
        tell(DungeonAction::OBJECT_ADD, Message().put(DUNGEON_NODES, std::move(chests)));
    const Items rewards = _player.give(_run.completed ? _run.completed(_player) : Items());
    tell(DungeonAction::DUNGEON_COMPLETE, rewards.empty() ? Message() : listOf(rewards));
}

}  // namespace world
