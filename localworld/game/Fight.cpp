#include "localworld/game/Fight.h"

#include <algorithm>

#include "localworld/game/Bonuses.h"
#include "localworld/game/Brawl.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "localworld/game/Quests.h"
#include "localworld/game/Record.h"
#include "localworld/game/Room.h"
#include "runtime/time/Timer.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Two sides that only heal would never come to an end; the attackers lose then.
constexpr int MOST_TURNS_UNATTENDED = 400;
// How long other players wait for one whose client does not even send the automatic turn.
constexpr int TURN_LIMIT_MILLISECONDS = 90000;

int countOf(const Fight::Waves& waves) {
    int count = 0;
    for (const auto& wave : waves)
        count += int(wave.size());
    return count;
}

}  // namespace

Fight::Fight(GameServer& server, Type type, const Message& scene, const std::vector<Fighter>& attackers,
             const std::vector<Fighter>& defenders)
    : Fight(server, type, scene, attackers, defenders, Options()) {}

Fight::Fight(GameServer& server, Type type, const Message& scene, const std::vector<Fighter>& attackers,
             const std::vector<Fighter>& defenders, Options options)
    : _server(server),
      _type(type),
      _options(std::move(options)),
      _arena(server),
      _sides{Side{_options.defenderReserves, countOf(_options.defenderReserves) + int(defenders.size())},
             Side{_options.attackerReserves, countOf(_options.attackerReserves) + int(attackers.size())}} {
    Messages records = _arena.enter(attackers, true);
    std::ranges::move(_arena.enter(defenders, false), std::back_inserter(records));
    _entry.put(BATTLE_BOSS, false)
        .add(scene)
        .put(BATTLE_ID, 1)
        .put(BATTLE_TYPE, _type)
        .put(BATTLE_ACTIVE, true)
        .put(BATTLE_REPLAY, false)
        .put(BATTLE_ALLOW_SWITCH, _options.allowSwitch)
        .put(BATTLE_ENTITIES, std::move(records))
        .putIf(!poolOf(true).empty(), BATTLE_TEAM_ATTACKER_DATA, poolOf(true))
        .putIf(!poolOf(false).empty(), BATTLE_TEAM_DEFENDER_DATA, poolOf(false));
    _poolsTold = {poolOf(false).get(BATTLE_TEAM_POOL_CURRENT), poolOf(true).get(BATTLE_TEAM_POOL_CURRENT)};
}

void Fight::start() {
    const Ref<Fight> held(this);
    for (const Fighter& fighter : _arena.all()) {
        Player* player = _server.find(fighter.controller);
        if (!player || !player->session || player->fight == this)
            continue;
        if (player->fight)
            Ref<Fight>(player->fight)->leave(*player);
        if (_type != BRAWL)
            Brawl::leave(_server, *player);
        player->fight = this;
        _players.push_back(player);
    }
    if (_options.opening)
        _options.opening(_arena);
    proceed();
}

Message Fight::recording() const {
    return Message(_entry).put(BATTLE_QUEUE, _history);
}

void Fight::replay(const Player& player, const Message& recording) {
    GameServer::tell(player, GAME_DALC, GameCommand::ENTER_BATTLE, Message(recording).put(BATTLE_REPLAY, true));
}

// Tells all players what has happened since the last time; the first time with the battle itself.
void Fight::flush() {
    const Message news = Message().put(BATTLE_QUEUE, _arena.takeNews());
    std::ranges::copy(news.get(BATTLE_QUEUE), std::back_inserter(_history));
    for (const Player* player : _players)
        if (_started)
            GameServer::tell(*player, BATTLE_DALC, BattleCommand::QUEUE, news);
        else
            GameServer::tell(*player, GAME_DALC, GameCommand::ENTER_BATTLE, Message(_entry).add(news));
    _started = true;
}

// Answers a request that has changed nothing.
void Fight::answer(const Player& player) {
    GameServer::tell(player, BATTLE_DALC, BattleCommand::QUEUE, Message().put(BATTLE_QUEUE, {}));
}

// The fighter whose turn it is, if the player controls it.
Fighter* Fight::turnOf(const Player& player) {
    Fighter* fighter = _over ? nullptr : _arena.find(_current);
    return fighter && fighter->controller == player.id() ? fighter : nullptr;
}

bool Fight::attacks(const Player& player) const {
    return std::ranges::any_of(_arena.all(),
                               [&](const Fighter& each) { return each.attacker && each.controller == player.id(); });
}

// Empty for a side without reserves. An invasion counts its waves instead of those who are left.
Message Fight::poolOf(bool attacker) const {
    const Side& side = _sides[attacker];
    const bool waves = _type == INVASION && !attacker;
    if (!waves && (attacker ? _options.attackerReserves : _options.defenderReserves).empty())
        return {};
    const int wave = std::min(side.wavesLost, int(_options.defenderReserves.size())) + _options.firstWave;
    return Message()
        .put(BATTLE_TEAM_ATTACKER, attacker)
        .put(BATTLE_TEAM_POOL_CURRENT, waves ? wave : countOf(side.reserves) + int(_arena.living(attacker).size()))
        .put(BATTLE_TEAM_POOL_TOTAL, waves ? 1 : side.total);
}

void Fight::tellPools() {
    for (const bool attacker : {true, false}) {
        const Message pool = poolOf(attacker);
        const int current = pool.get(BATTLE_TEAM_POOL_CURRENT);
        if (std::exchange(_poolsTold[attacker], current) != current)
            _arena.note(BattleAction::TEAM_DATA_CHANGE).add(pool);
    }
}

// Plays until a player has to choose or the fight is over, and tells the players.
void Fight::proceed() {
    for (int turns = 0; turns < MOST_TURNS_UNATTENDED; turns++) {
        tellPools();
        if (!replaceFallen(false) || !replaceFallen(true))
            break;
        Fighter& fighter = _arena.beginTurn();
        _current = fighter.index;
        if (std::ranges::count(_players, fighter.controller, &Player::id) > 0)
            return awaitPlayer();
        _arena.enrage(fighter);
        _arena.playTurn(fighter);
    }
    finish();
}

// Returns whether the side still stands.
bool Fight::replaceFallen(bool attacker) {
    Side& side = _sides[attacker];
    while (_arena.living(attacker).empty()) {
        side.wavesLost++;
        if (side.reserves.empty())
            return false;
        _arena.remove(_arena.side(attacker));
        if (_type == INVASION)
            tellPools();
        const Messages records = _arena.enter(side.reserves.front(), attacker);
        side.reserves.erase(side.reserves.begin());
        _arena.note(BattleAction::ENTITIES_ADD).put(BATTLE_ENTITIES, records);
    }
    return true;
}

void Fight::awaitPlayer() {
    flush();
    if (_players.size() < 2)
        return;
    Timers::after(TURN_LIMIT_MILLISECONDS, this, [this, turn = ++_turn] {
        if (turn != _turn || _over || _players.size() < 2)
            return;
        _arena.playTurn(*_arena.find(_current));
        proceed();
    });
}

void Fight::forfeit(bool attacker) {
    _sides[attacker].reserves.clear();
    for (Fighter* fighter : _arena.living(attacker))
        _arena.setHealth(*fighter, 0);
    finish();
}

// Beaten familiars get up again to be offered; the results then wait until the client asks for them.
void Fight::finish() {
    _over = true;
    // The last blow is seen before the end view covers it.
    _arena.note(BattleAction::DELAY).put(BATTLE_DELAY, 2000);
    _attackersWon = _arena.living(false).empty() && !_arena.living(true).empty();
    bool offers = false;
    for (Fighter* fighter : _arena.side(false))
        if (_attackersWon && fighter->familiar > 0) {
            _arena.setHealth(*fighter, fighter->healthTotal);
            _arena.note(BattleAction::CAPTURE_SET, *fighter).put(BATTLE_ENTITY_CAPTURE_ENABLED, true);
            offers = true;
        }
    _arena.note(BattleAction::COMPLETE);
    if (offers)
        return flush();
    for (Player* player : _players)
        if (attacks(*player) == _attackersWon)
            award(*player, BattleAction::VICTORY);
        else if (_type == INVASION)
            award(*player, BattleAction::RESULTS);
        else
            _arena.note(BattleAction::DEFEAT).put(BATTLE_ENTITY_ID, player->id());
    flush();
    while (!_players.empty())
        dismiss(*_players.front());
}

// A factor for what the player wins: 1 plus the bonuses of the player, his familiars and the place. Some count in one
// kind of fight only, such as "raidexpmult".
double Fight::bonus(const Player& player, const std::string& type) const {
    static const std::map<Type, std::string> KINDS = {
        {ZONE, "zone"}, {PVP, "pvp"}, {RAID, "raid"}, {GAUNTLET, "gauntlet"}, {BRAWL, "brawl"}};
    const Bonuses own(_server.rules(), player);
    const auto total = [&](const std::string& name) {
        double sum = own.total(name) + Rules::modifier(_options.rules, name);
        for (const Fighter& fighter : _arena.all())
            if (fighter.type == Fighter::FAMILIAR && fighter.controller == player.id())
                sum += fighter.modifier(name);
        return sum;
    };
    const auto kind = KINDS.find(_type);
    return 1 + total(type) + (kind == KINDS.end() ? 0 : total(kind->second + type));
}

Fight::Outcome Fight::outcomeFor(const Player& player) const {
    const bool attacker = attacks(player);
    return {_over && attacker == _attackersWon, _sides[!attacker].wavesLost, bonus(player, "magicfind"), _arena.all(),
            recording()};
}

// A duel is fought for nothing.
Items Fight::standardPrize(const Player& player, const Outcome& outcome) const {
    const bool attacker = attacks(player);
    double strength = 0;
    for (const Fighter& fighter : outcome.fighters)
        strength += fighter.attacker != attacker && (outcome.won || !fighter.alive()) ? fighter.strength() : 0;
    if (_type == DUEL || strength == 0)
        return {};
    Items prize = drawLoot(_server, outcome.won ? 1 + (_server.random(100) < 100 * (outcome.finds - 1)) : 0,
                           player.get(CHARACTER_ZONE_COMPLETED) + 1);
    prize.emplace_back(EXPERIENCE, CURRENCY, 10 + int(strength));
    prize.emplace_back(GOLD, CURRENCY, 5 + int(strength / 2));
    return prize;
}

// Gold and experience travel as new totals, not as loot.
void Fight::award(Player& player, BattleAction action) {
    const Outcome outcome = outcomeFor(player);
    Items prize = _options.prize ? _options.prize(player, outcome) : standardPrize(player, outcome);
    for (Item& item : prize)
        if (item.is({GOLD, CURRENCY}) || item.is({EXPERIENCE, CURRENCY}))
            item.quantity = int(item.quantity * bonus(player, item.id == GOLD ? "goldmult" : "expmult"));
    player.give(prize);
    std::erase_if(prize, [](const Item& item) { return item.is({GOLD, CURRENCY}) || item.is({EXPERIENCE, CURRENCY}); });
    Message& record = _arena.note(action)
                          .add(listOf(prize))
                          .put(BATTLE_ENTITY_ID, player.id())
                          .putIf(action == BattleAction::RESULTS, BATTLE_VICTORY, outcome.won);
    copyValues(player.values, record, CHARACTER_EXP, CHARACTER_GOLD, CHARACTER_LEVEL, CHARACTER_POINTS);
}

void Fight::dismiss(Player& player) {
    std::erase(_players, &player);
    player.fight.reset();
    player.lastResults = {};
    for (const Message& record : _history)
        if (record.get(BATTLE_ENTITY_ID) == player.id())
            player.lastResults = record;
    const Outcome outcome = outcomeFor(player);
    recordFight(player, _type, attacks(player), outcome);
    if (outcome.won)
        countDeed(_server, player, Deed::FIGHT_WON);
    if (outcome.won && _type == PVP)
        countDeed(_server, player, Deed::ARENA_WON);
    if (_options.over)
        _options.over(player, outcome);
}

void Fight::useAbility(const Player& player, int ability, int target) {
    Fighter* fighter = turnOf(player);
    if (!fighter)
        return answer(player);
    _arena.playTurn(*fighter, ability, target);
    proceed();
}

void Fight::playTurn(const Player& player, bool enrage) {
    if (Fighter* fighter = turnOf(player); fighter && enrage)
        _arena.enrage(*fighter);
    useAbility(player, -1, -1);
}

void Fight::enrage(const Player& player) {
    Fighter* fighter = turnOf(player);
    if (!fighter)
        return answer(player);
    _arena.enrage(*fighter);
    flush();
}

void Fight::usePotion(Player& player, int target, int item) {
    const Item potion(item, CONSUMABLE);
    Fighter* fighter = _arena.find(target);
    if (!turnOf(player) || !fighter || fighter->controller != player.id() || !_arena.canDrink(*fighter, potion))
        return answer(player);
    player.take({potion});
    countInRecord(player, CHARACTER_CONSUMABLES_USED);
    _arena.drink(*fighter, potion);
    flush();
}

// The new order must name everybody of the player's side once.
void Fight::order(const Player& player, const std::vector<int>& indices) {
    std::vector<int> side;
    for (const Fighter* fighter : _arena.side(attacks(player)))
        side.push_back(fighter->index);
    if (!_options.allowSwitch || !turnOf(player) || !std::ranges::is_permutation(side, indices))
        return answer(player);
    _arena.reorder(indices);
    flush();
}

// The familiar that waits for the player's decision, or null.
Fighter* Fight::offered(const Player& player, int index) const {
    Fighter* fighter = _arena.find(index);
    return _over && _attackersWon && attacks(player) && fighter && fighter->familiar > 0 ? fighter : nullptr;
}

Message Fight::capture(Player& player, int index, int service, int currency, int cost) {
    Fighter* fighter = offered(player, index);
    if (!fighter)
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    const Rules& rules = _server.rules();
    const Item familiar(fighter->familiar, FAMILIAR);
    const pugi::xml_node rarity = rules.rarityOf(rules.item(familiar));
    const bool bribed = service == rarity.attribute("captureGuaranteeServiceID").as_int();
    const int price =
        rules.item({service, SERVICE}).attribute(currency == CREDITS ? "costCredits" : "costGold").as_int();
    const bool known = bribed || service == rarity.attribute("captureChanceServiceID").as_int();
    // A sale may lower the price.
    if (!known || (currency != GOLD && currency != CREDITS) || cost <= 0 || cost > price)
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    player.pay(currency, cost);
    const bool caught =
        bribed || (!fighter->stubborn && _server.random(100) < rarity.attribute("captureSuccessPerc").as_int());
    Message& told = _arena.note(BattleAction::CAPTURE_COMPLETE, *fighter).put(BATTLE_ENTITY_CAPTURE_SUCCESS, caught);
    if (caught) {
        player.give({familiar});
        told.add(toMessage(familiar));
    } else {
        // Time to see the failure before the next window opens.
        _arena.note(BattleAction::DELAY, *fighter).put(BATTLE_DELAY, 2500);
    }
    release(*fighter);
    Timers::after(0, this, [this] { flush(); });
    Message purse;
    copyValues(player.values, purse, CHARACTER_GOLD, CHARACTER_CREDITS);
    return purse;
}

void Fight::decline(const Player& player, int index) {
    Fighter* fighter = offered(player, index);
    if (!fighter)
        return answer(player);
    release(*fighter);
    flush();
}

void Fight::release(Fighter& familiar) {
    _arena.note(BattleAction::CAPTURE_SET, familiar).put(BATTLE_ENTITY_CAPTURE_ENABLED, false);
    _arena.remove({&familiar});
}

void Fight::results(Player& player) {
    if (!_over)
        return answer(player);
    award(player, BattleAction::RESULTS);
    flush();
    dismiss(player);
}

void Fight::quit(Player& player) {
    if (_over)
        return results(player);
    const bool attacker = attacks(player);
    if (std::ranges::count(_players, attacker, [this](const Player* each) { return attacks(*each); }) == 1)
        return forfeit(attacker);
    GameServer::tell(
        player, BATTLE_DALC, BattleCommand::QUEUE,
        Message().put(BATTLE_QUEUE,
                      {Message().put(ACTION_TYPE, int(BattleAction::COMPLETE)),
                       Message().put(ACTION_TYPE, int(BattleAction::DEFEAT)).put(BATTLE_ENTITY_ID, player.id())}));
    leave(player);
}

// The last player of a side gives up by leaving; otherwise that player's fighters go on by themselves.
void Fight::leave(Player& player) {
    const bool attacker = attacks(player);
    Fighter* waiting = turnOf(player);
    dismiss(player);
    if (_over)
        return;
    if (std::ranges::none_of(_players, [&](const Player* other) { return attacks(*other) == attacker; }))
        return forfeit(attacker);
    if (waiting) {
        _arena.playTurn(*waiting);
        proceed();
    }
}

}  // namespace world
