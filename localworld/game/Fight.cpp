#include "localworld/game/Fight.h"

#include <algorithm>

#include "localworld/game/GameServer.h"
#include "localworld/game/Room.h"
#include "runtime/time/Timer.h"

namespace world {

using namespace ServerConstants;

namespace {

// What the client plays back, one after another.
enum Action {
    DELAY = 1,
    HEALTH_CHANGE = 2,
    METER_GAIN = 4,
    BEGIN = 5,
    ABILITY = 6,
    TURN_START = 7,
    TURN_END = 8,
    DEATH_CHANGE = 9,
    COMPLETE = 10,
    DEFEAT = 12,
    ITEM_USED = 13,
    ORDER = 14,
    CAPTURE_SET = 15,
    CAPTURE_COMPLETE = 16,
    RESULTS = 21
};

constexpr int METER_A_TURN = 25;

int cooldownOf(const Fighter& fighter) {
    return 3000 - 8 * std::min(fighter.agility, 250);
}

Message recordOf(const GameServer& server, const Fighter& fighter) {
    const Player* player = fighter.type == Fighter::PLAYER ? server.find(fighter.id) : nullptr;
    Message record = player ? player->profile() : Message();
    if (fighter.familiar > 0)
        record.put(BATTLE_ENTITY_CAPTURE_FAMILIAR_ID, fighter.familiar);
    return record.put(BATTLE_ENTITY_ATTACKER, fighter.attacker)
        .put(BATTLE_ENTITY_ID, fighter.id)
        .put(BATTLE_ENTITY_TYPE, fighter.type)
        .put(BATTLE_ENTITY_CONTROLLER, fighter.controller)
        .put(BATTLE_ENTITY_INDEX, fighter.index)
        .put(BATTLE_ENTITY_POWER, fighter.power)
        .put(BATTLE_ENTITY_STAMINA, fighter.stamina)
        .put(BATTLE_ENTITY_AGILITY, fighter.agility)
        .put(BATTLE_ENTITY_COOLDOWN, cooldownOf(fighter))
        .put(BATTLE_ENTITY_METER, fighter.meter)
        .put(BATTLE_ENTITY_HEALTH_CURRENT, fighter.health)
        .put(BATTLE_ENTITY_HEALTH_TOTAL, fighter.healthTotal)
        .put(BATTLE_ENTITY_SHIELD_CURRENT, 0)
        .put(BATTLE_ENTITY_SHIELD_TOTAL, 0)
        .put(BATTLE_ENTITY_DAMAGE_GAINED, 0)
        .put(BATTLE_ENTITY_CONSUMABLES, fighter.potions)
        .put(BATTLE_ABILITY_IDS, fighter.abilities)
        .put(BATTLE_ABILITY_DATA_LIST, {});
}

}  // namespace

Fight::Fight(GameServer& server, Type type, const Message& scene, std::vector<Fighter> attackers,
             std::vector<Fighter> defenders)
    : _server(server),
      _type(type),
      _scene(scene),
      _fighters(std::move(attackers)) {
    for (Fighter& fighter : defenders) {
        fighter.attacker = false;
        _fighters.push_back(std::move(fighter));
    }
    for (Fighter& fighter : _fighters) {
        fighter.index = int(&fighter - _fighters.data());
        fighter.wait = _server.random(cooldownOf(fighter));
        Player* player = fighter.controller > 0 ? server.find(fighter.controller) : nullptr;
        if (player && std::ranges::find(_players, player) == _players.end())
            _players.push_back(player);
    }
}

void Fight::start() {
    Messages records;
    for (const Fighter& fighter : _fighters)
        records.push_back(recordOf(_server, fighter));
    nextTurn();
    const Message entry = Message(_scene)
                              .put(BATTLE_ID, 1)
                              .put(BATTLE_TYPE, _type)
                              .put(BATTLE_ACTIVE, true)
                              .put(BATTLE_REPLAY, false)
                              .put(BATTLE_ALLOW_SWITCH, true)
                              .put(BATTLE_ENTITIES, std::move(records))
                              .put(BATTLE_QUEUE, std::exchange(_news, {}));
    for (Player* player : _players) {
        if (player->fight)
            Ref<Fight>(player->fight)->leave(*player, false);
        player->fight = this;
        GameServer::tell(*player, GAME_DALC, GameCommand::ENTER_BATTLE, entry);
    }
}

void Fight::flush() {
    const Message news = Message().put(BATTLE_QUEUE, std::exchange(_news, {}));
    for (const Player* player : _players)
        GameServer::tell(*player, BATTLE_DALC, BattleCommand::QUEUE, news);
}

Message& Fight::note(int action) {
    return _news.emplace_back().put(ACTION_TYPE, action);
}

Fighter* Fight::find(int index) {
    return index >= 0 && index < int(_fighters.size()) ? &_fighters[index] : nullptr;
}

Fighter* Fight::turnOf(const Player& player) {
    Fighter* fighter = _over ? nullptr : find(_current);
    return fighter && fighter->controller == player.id() ? fighter : nullptr;
}

std::vector<Fighter*> Fight::side(bool attacker) {
    std::vector<Fighter*> side;
    for (Fighter& fighter : _fighters)
        if (fighter.attacker == attacker && fighter.alive())
            side.push_back(&fighter);
    return side;
}

void Fight::nextTurn() {
    // Two who only heal would never come to an end.
    for (int turns = 0; turns < 200 && !lost(true) && !lost(false); turns++) {
        std::vector<Fighter*> all = side(true), others = side(false);
        all.insert(all.end(), others.begin(), others.end());
        Fighter& next = **std::ranges::min_element(all, {}, &Fighter::wait);
        const int passed = next.wait;
        for (Fighter* fighter : all)
            fighter->wait -= passed;
        next.wait = cooldownOf(next);
        _current = next.index;
        note(DELAY).put(BATTLE_ENTITY_INDEX, next.index).put(BATTLE_DELAY, passed);
        note(TURN_START).put(BATTLE_ENTITY_INDEX, next.index);
        if (const Player* leader = next.controller > 0 ? _server.find(next.controller) : nullptr;
            leader && leader->session)
            return;
        act(next, -1, -1);
    }
    finish();
}

// One that has not been chosen, or cannot be paid for, is left to chance.
void Fight::act(Fighter& fighter, int ability, int target) {
    const auto affordable = [&](int id) {
        const Rules::Ability* wanted = _server.rules().ability(id);
        return wanted && wanted->meter <= fighter.meter;
    };
    std::vector<int> choice;
    std::ranges::copy_if(fighter.abilities, std::back_inserter(choice), affordable);
    if (std::ranges::find(choice, ability) == choice.end())
        ability = choice.empty() ? -1 : choice[_server.random(int(choice.size()))];
    if (const Rules::Ability* used = _server.rules().ability(ability)) {
        fighter.meter -= used->meter;
        note(ABILITY)
            .put(BATTLE_ENTITY_INDEX, fighter.index)
            .put(BATTLE_ABILITY_PROC, false)
            .put(BATTLE_ENTITY_METER, fighter.meter)
            .put(BATTLE_ABILITY_ID, ability);
        for (const auto& [action, value] : used->blows) {
            std::vector<Fighter*> targets = side(value < 0 ? fighter.attacker : !fighter.attacker);
            Fighter* chosen = find(target);
            if (!used->everybody && !targets.empty())
                targets = {std::ranges::find(targets, chosen) != targets.end() ? chosen : targets.front()};
            for (Fighter* other : targets)
                hit(fighter, *other, action, value);
        }
    }
    const int gain = std::min(METER_A_TURN, Fighter::FULL_METER - fighter.meter);
    fighter.meter += gain;
    note(METER_GAIN).put(BATTLE_ENTITY_INDEX, fighter.index).put(BATTLE_ENTITY_METER, gain);
    note(TURN_END).put(BATTLE_ENTITY_INDEX, fighter.index).put(BATTLE_TURN_COMPLETED, true);
}

void Fight::hit(Fighter& fighter, Fighter& target, int action, int value) {
    const bool critical = _server.random(10) == 0;
    const double strength = fighter.power * value / 100.0 * (90 + _server.random(21)) / 100 * (critical ? 1.5 : 1);
    const int damage = std::clamp(int(strength * 4), target.health - target.healthTotal, target.health);
    target.heal(-damage);
    note(BEGIN)
        .put(BATTLE_ENTITY_INDEX, fighter.index)
        .put(BATTLE_ENTITY_ORIGIN_INDEX, fighter.index)
        .put(BATTLE_ENTITY_TARGET_INDEX, target.index)
        .put(BATTLE_ACTION_ID, action);
    note(HEALTH_CHANGE)
        .put(BATTLE_ENTITY_INDEX, target.index)
        .put(BATTLE_ENTITY_HEALTH_CURRENT, target.health)
        .put(BATTLE_ENTITY_HEALTH_CHANGE, -damage)
        .put(BATTLE_ENTITY_SHIELD_CURRENT, 0)
        .put(BATTLE_ENTITY_SHIELD_CHANGE, 0)
        .put(BATTLE_ENTITY_VALUE, damage)
        .put(BATTLE_CRIT, critical)
        .put(BATTLE_ACTION_ID, action);
    if (!target.alive())
        note(DEATH_CHANGE).put(BATTLE_ENTITY_INDEX, target.index).put(BATTLE_ENTITY_DEATH, true);
}

// A familiar that has been beaten makes up its mind first.
void Fight::finish() {
    _over = true;
    for (const Fighter& fighter : _fighters)
        if (fighter.familiar > 0 && !lost(true))
            note(CAPTURE_SET).put(BATTLE_ENTITY_INDEX, fighter.index).put(BATTLE_ENTITY_CAPTURE_ENABLED, true);
    note(COMPLETE);
}

void Fight::useAbility(const Player& player, int ability, int target) {
    if (Fighter* fighter = turnOf(player)) {
        act(*fighter, ability, target);
        nextTurn();
    }
    flush();
}

void Fight::playTurn(const Player& player) {
    useAbility(player, -1, -1);
}

void Fight::usePotion(Player& player, int target, int item) {
    Fighter* fighter = find(target);
    const std::string kind = _server.rules().item({item, CONSUMABLE}).attribute("type").value();
    const bool drinkable =
        kind == "superpotion" || (fighter && kind == (fighter->alive() ? "healingpotion" : "revivepotion"));
    if (turnOf(player) && fighter && fighter->controller == player.id() && fighter->potions > 0 && drinkable) {
        player.take({{item, CONSUMABLE}});
        const bool revived = !fighter->alive();
        const int before = fighter->health;
        fighter->potions--;
        fighter->heal(fighter->healthTotal / 2);
        note(ITEM_USED)
            .add(toMessage({item, CONSUMABLE}))
            .put(BATTLE_ENTITY_INDEX, target)
            .put(BATTLE_ENTITY_CONSUMABLES, fighter->potions);
        note(HEALTH_CHANGE)
            .put(BATTLE_ENTITY_INDEX, target)
            .put(BATTLE_ENTITY_HEALTH_CURRENT, fighter->health)
            .put(BATTLE_ENTITY_HEALTH_CHANGE, fighter->health - before)
            .put(BATTLE_ENTITY_SHIELD_CURRENT, 0)
            .put(BATTLE_ENTITY_SHIELD_CHANGE, 0)
            .put(BATTLE_ENTITY_VALUE, before - fighter->health);
        if (revived)
            note(DEATH_CHANGE).put(BATTLE_ENTITY_INDEX, target).put(BATTLE_ENTITY_DEATH, false);
    }
    flush();
}

void Fight::order(const std::vector<int>& indices) {
    note(ORDER).put(BATTLE_ENTITIES.as<std::vector<int>>(), indices);
    flush();
}

void Fight::quit(Player& player) {
    for (Fighter& fighter : _fighters)
        if (fighter.controller == player.id())
            fighter.health = 0;
    if (!_over)
        finish();
    note(DEFEAT).put(BATTLE_ENTITY_ID, player.id());
    flush();
    leave(player, false);
}

Message Fight::capture(Player& player, int index, int service, int currency, int cost) {
    Fighter* fighter = find(index);
    if (!fighter || fighter->familiar == 0)
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    player.pay(currency, cost);
    const Rules& rules = _server.rules();
    const pugi::xml_node rarity =
        rules.book("RarityBook")
            .find_child_by_attribute("rarity", "link",
                                     rules.item({fighter->familiar, FAMILIAR}).attribute("rarity").value());
    const bool caught = service == rarity.attribute("captureGuaranteeServiceID").as_int() ||
                        _server.random(100) < rarity.attribute("captureSuccessPerc").as_int();
    const Item familiar(fighter->familiar, FAMILIAR);
    Message& told = note(CAPTURE_COMPLETE).put(BATTLE_ENTITY_INDEX, index).put(BATTLE_ENTITY_CAPTURE_SUCCESS, caught);
    if (caught) {
        player.give({familiar});
        told.add(toMessage(familiar));
    }
    Timers::after(0, this, [this, index] { decline(index); });
    Message purse;
    copyValues(player.values, purse, CHARACTER_GOLD, CHARACTER_CREDITS);
    return purse;
}

void Fight::decline(int index) {
    if (Fighter* fighter = find(index))
        fighter->familiar = 0;
    note(CAPTURE_SET).put(BATTLE_ENTITY_INDEX, index).put(BATTLE_ENTITY_CAPTURE_ENABLED, false);
    flush();
}

void Fight::results(Player& player) {
    if (!_over)
        return flush();
    const bool attacked =
        std::ranges::any_of(_fighters, [&](const Fighter& f) { return f.attacker && f.controller == player.id(); });
    const bool won = !lost(attacked);
    double strength = 0;
    for (const Fighter& fighter : _fighters)
        strength += fighter.attacker != attacked ? fighter.strength() : 0;
    if (won)
        player.give({{EXPERIENCE, CURRENCY, 10 + int(strength)}, {GOLD, CURRENCY, 5 + int(strength / 2)}});
    const Items loot = won ? _server.loot(1) : Items();
    player.give(loot);
    Message result = listOf(loot).put(ACTION_TYPE, RESULTS).put(BATTLE_ENTITY_ID, player.id()).put(BATTLE_VICTORY, won);
    copyValues(player.values, result, CHARACTER_EXP, CHARACTER_GOLD, CHARACTER_LEVEL, CHARACTER_POINTS);
    GameServer::tell(player, BATTLE_DALC, BattleCommand::QUEUE, Message().put(BATTLE_QUEUE, {result}));
    leave(player, won);
}

void Fight::leave(Player& player, bool won) {
    std::erase(_players, &player);
    player.fight.reset();
    if (player.room)
        Ref<Room>(player.room)->onFightOver(player, won, _fighters);
}

}  // namespace world
