#include "localworld/game/Arena.h"

#include <algorithm>
#include <cmath>

#include "localworld/game/GameServer.h"
#include "server/BattleConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr int METER_A_TURN = 25;
// The share of damage taken that becomes rage, before modifiers.
constexpr double RAGE_SHARE = 0.25;

Messages usesOf(const Fighter& fighter) {
    Messages list;
    for (const auto& [ability, count] : fighter.uses)
        list.push_back(Message().put(BATTLE_ABILITY_ID, ability).put(BATTLE_ABILITY_USES, count));
    return list;
}

Message changingValuesOf(const Fighter& fighter) {
    return Message()
        .put(BATTLE_ENTITY_INDEX, fighter.index)
        .put(BATTLE_ENTITY_HEALTH_CURRENT, fighter.health)
        .put(BATTLE_ENTITY_SHIELD_CURRENT, fighter.shield)
        .put(BATTLE_ENTITY_DAMAGE_GAINED, fighter.rage)
        .put(BATTLE_ENTITY_METER, fighter.meter);
}

Message recordOf(const GameServer& server, const Fighter& fighter) {
    const Player* player = fighter.type == Fighter::PLAYER ? server.find(fighter.id) : nullptr;
    return (player ? player->profile() : Message())
        .add(changingValuesOf(fighter))
        .putIf(fighter.familiar > 0, BATTLE_ENTITY_CAPTURE_FAMILIAR_ID, fighter.familiar)
        .put(BATTLE_ENTITY_ATTACKER, fighter.attacker)
        .put(BATTLE_ENTITY_ID, fighter.id)
        .put(BATTLE_ENTITY_TYPE, fighter.type)
        .put(BATTLE_ENTITY_CONTROLLER, fighter.controller)
        .put(BATTLE_ENTITY_POWER, fighter.power)
        .put(BATTLE_ENTITY_STAMINA, fighter.stamina)
        .put(BATTLE_ENTITY_AGILITY, fighter.agility)
        .put(BATTLE_ENTITY_COOLDOWN, fighter.cooldown())
        .put(BATTLE_ENTITY_HEALTH_TOTAL, fighter.healthTotal)
        .put(BATTLE_ENTITY_SHIELD_TOTAL, fighter.shieldTotal)
        .put(BATTLE_ENTITY_CONSUMABLES, fighter.potions)
        .put(BATTLE_ABILITY_IDS, fighter.abilities)
        .put(BATTLE_ABILITY_DATA_LIST, usesOf(fighter));
}

// A factor for what one fighter does to another. A modifier below 0 means more, and is shown with a plus.
double changed(const Fighter& user, const char* given, const Fighter& target, const char* received) {
    return std::max(0.1, 1 - user.modifier(given) - target.modifier(received));
}

int pointsOf(double amount) {
    return int(std::clamp(std::round(amount), 1.0, 1e9));
}

}  // namespace

Messages Arena::enter(const std::vector<Fighter>& fighters, bool attacker) {
    Messages records;
    for (const Fighter& entering : fighters) {
        Fighter& fighter = _fighters.emplace_back(entering);
        fighter.index = int(_fighters.size()) - 1;
        fighter.attacker = attacker;
        fighter.wait = fighter.cooldown();
        _order.push_back(&fighter);
        records.push_back(recordOf(_server, fighter));
    }
    return records;
}

void Arena::remove(const Fighters& fighters) {
    std::vector<int> indices;
    for (Fighter* fighter : fighters) {
        indices.push_back(fighter->index);
        std::erase(_order, fighter);
    }
    note(BattleAction::ENTITIES_REMOVE).put(BATTLE_ENTITIES.as<std::vector<int>>(), indices);
}

Fighter* Arena::find(int index) const {
    const auto found = std::ranges::find(_order, index, &Fighter::index);
    return found == _order.end() ? nullptr : *found;
}

Arena::Fighters Arena::side(bool attacker) const {
    Fighters side = _order;
    std::erase_if(side, [&](const Fighter* fighter) { return fighter->attacker != attacker; });
    return side;
}

Arena::Fighters Arena::living(bool attacker) const {
    Fighters living = side(attacker);
    std::erase_if(living, std::not_fn(&Fighter::alive));
    return living;
}

Message& Arena::note(BattleAction action) {
    return _news.emplace_back().put(ACTION_TYPE, int(action));
}

Message& Arena::note(BattleAction action, const Fighter& fighter) {
    return note(action).put(BATTLE_ENTITY_INDEX, fighter.index);
}

void Arena::noteValues(const Fighter& fighter) {
    note(BattleAction::ENTITY_VALUES)
        .add(changingValuesOf(fighter))
        .put(BATTLE_ENTITY_TIME_ELAPSED, fighter.cooldown() - fighter.wait);
}

bool Arena::chance(double percent) const {
    return _server.random(1000) < percent * 10;
}

template <class T>
const T& Arena::anyOf(const std::vector<T>& list) const {
    return list[_server.random(int(list.size()))];
}

Fighter& Arena::beginTurn() {
    Fighters waiting = _order;
    std::erase_if(waiting, std::not_fn(&Fighter::alive));
    // Whoever has more than one turn in a row comes before others who are ready.
    Fighter& next = **std::ranges::min_element(
        waiting, {}, [](const Fighter* fighter) { return std::pair(fighter->wait, -fighter->moreTurns); });
    const int passed = next.wait;
    for (Fighter* fighter : waiting)
        fighter->wait -= passed;
    note(BattleAction::DELAY, next).put(BATTLE_DELAY, passed);
    note(BattleAction::TURN_START, next);
    return next;
}

// An ability without a choice of target reaches the whole side that it helps or harms.
Arena::Fighters Arena::candidates(const Fighter& user, const Ability& ability) const {
    const std::string& select = ability.select;
    const bool own = select.starts_with("self") || (!select.starts_with("enemy") && ability.helps());
    Fighters all = side(user.attacker == own);
    std::erase_if(all, [&](const Fighter* other) {
        return other->alive() == ability.revives || (select == "self" && other != &user);
    });
    if (all.size() > 1 && select.ends_with("front"))
        return {all.front()};
    if (all.size() > 1 && select.ends_with("back"))
        return {all.back()};
    return all;
}

bool Arena::usable(const Fighter& user, int id) const {
    const Ability* ability = _server.rules().ability(id);
    if (!ability || std::ranges::count(user.abilities, id) == 0 || ability->meter > user.meter)
        return false;
    const bool spent = user.uses.contains(id) && user.uses.at(id) >= ability->uses;
    return !spent && !candidates(user, *ability).empty();
}

// Nobody heals the healthy unless told to. Returns -1 when nothing can be done.
int Arena::chooseAbility(const Fighter& user) const {
    std::vector<int> choice;
    std::ranges::copy_if(user.abilities, std::back_inserter(choice), [&](int id) {
        const auto hurt = [](const Fighter* other) { return other->health < other->healthTotal; };
        const Ability* ability = _server.rules().ability(id);
        return usable(user, id) && (!ability->helps() || std::ranges::any_of(candidates(user, *ability), hurt));
    });
    return choice.empty() ? -1 : anyOf(choice);
}

void Arena::playTurn(Fighter& fighter, int ability, int target) {
    if (!usable(fighter, ability))
        ability = chooseAbility(fighter);
    if (ability >= 0)
        use(fighter, ability, target, false);
    for (const Fighter::Trigger& trigger : fighter.triggers)
        if (fighter.alive() && !living(!fighter.attacker).empty() && !trigger.abilities.empty() &&
            chance(trigger.chance))
            use(fighter, anyOf(trigger.abilities), -1, true);
    const int gain = std::min(int(METER_A_TURN * (1 + fighter.modifier("metergainbonus") / 100)),
                              Fighter::FULL_METER - fighter.meter);
    fighter.meter += gain;
    if (fighter.moreTurns > 0)
        --fighter.moreTurns;
    else
        fighter.moreTurns = chance(fighter.modifier("doubleturnchance"));
    fighter.wait = fighter.moreTurns > 0 ? 0 : fighter.cooldown();
    note(BattleAction::METER_GAIN, fighter).put(BATTLE_ENTITY_METER, gain);
    note(BattleAction::TURN_END, fighter).put(BATTLE_TURN_COMPLETED, true);
}

// The fighters that one blow reaches, in the order in which they are hit.
Arena::Fighters Arena::victims(const Fighter& user, const Ability& ability, const Ability::Blow& blow,
                               int target) const {
    const Fighters all = candidates(user, ability);
    if (all.empty() || (ability.select == "none" && blow.random == 0))
        return all;
    Fighters hit;
    for (int count = 0; count < blow.random; count++)
        hit.push_back(anyOf(all));
    if (!hit.empty())
        return hit;
    auto chosen = std::ranges::find(all, find(target));
    if (chosen == all.end() && ability.helps())
        chosen = std::ranges::min_element(all, {}, [](auto* each) { return double(each->health) / each->healthTotal; });
    else if (chosen == all.end())
        chosen = all.begin() + _server.random(int(all.size()));
    hit.assign(chosen, chosen + std::min<std::ptrdiff_t>(1 + blow.pierce, all.end() - chosen));
    for (int bounce = 1; bounce <= blow.bounces && all.size() > 1; bounce++)
        hit.push_back(all[(chosen - all.begin() + bounce) % all.size()]);
    return hit;
}

void Arena::use(Fighter& user, int id, int target, bool triggered) {
    const Ability& ability = *_server.rules().ability(id);
    if (!triggered)
        user.meter -= ability.meter;
    note(BattleAction::ABILITY, user)
        .put(BATTLE_ABILITY_PROC, triggered)
        .put(BATTLE_ENTITY_METER, user.meter)
        .put(BATTLE_ABILITY_ID, id);
    for (const Ability::Blow& blow : ability.blows) {
        const Fighter* launcher = &user;
        for (Fighter* victim : victims(user, ability, blow, target)) {
            if (!user.alive() || victim->alive() == ability.revives)
                continue;
            note(BattleAction::BEGIN, *launcher)
                .put(BATTLE_ENTITY_ORIGIN_INDEX, user.index)
                .put(BATTLE_ENTITY_TARGET_INDEX, victim->index)
                .put(BATTLE_ACTION_ID, blow.action);
            const double luck = 1 + blow.spread * (_server.random(201) - 100) / 100;
            const double amount = std::abs(user.power * blow.value / 100 * luck);
            if (blow.value > 0)
                attack(user, *victim, blow.action, amount);
            else if (blow.value < 0 && blow.shields)
                restore(*victim, 0, pointsOf(amount), blow.action);
            else if (blow.value < 0)
                restore(*victim, pointsOf(amount * changed(user, "healgivebonus", *victim, "healreceivebonus")), 0,
                        blow.action);
            target = blow.pierce + blow.bounces == 0 ? victim->index : target;
            launcher = blow.pierce + blow.bounces > 0 ? victim : launcher;
        }
    }
    if (ability.uses > 0 && !triggered) {
        user.uses[id]++;
        note(BattleAction::ABILITY_DATA, user).put(BATTLE_ABILITY_DATA_LIST, usesOf(user));
    }
}

void Arena::attack(Fighter& user, Fighter& aimedAt, int action, double amount) {
    Message labels;
    const auto happens = [&](BoolKey label, double percent) {
        const bool happened = chance(percent);
        labels.putIf(happened, label, true);
        return happened;
    };
    Fighter* target = &aimedAt;
    for (Fighter* guard : living(aimedAt.attacker))
        if (target == &aimedAt && guard != target && happens(BATTLE_REDIRECT, guard->modifier("redirectchance")))
            target = guard;
    if (happens(BATTLE_EVADE, target->modifier("evadechance")))
        return damage(*target, 0, labels, action);
    if (happens(BATTLE_DEFLECT, target->modifier("deflectchance"))) {
        damage(*target, 0, labels, action);
        return damage(user, pointsOf(amount), {}, action);
    }
    if (happens(BATTLE_ABSORB, target->modifier("absorbchance")))
        return change(*target, pointsOf(amount), 0, -pointsOf(amount), labels, action);

    const double bonus = changed(user, "damagegivebonus", *target, "damagereceivebonus") - 1 +
                         std::exchange(user.fury, 0) / std::max(amount, 1.0);
    if (bonus != 0)
        labels.put(bonus > 0 ? BATTLE_BONUS : BATTLE_REDUCE, true).put(BATTLE_CHANGE_PERC, float(bonus));
    amount *= 1 + bonus;
    amount *= happens(BATTLE_CRIT, user.modifier("critchance")) ? 1 + user.modifier("critmult") / 100 : 1;
    amount *= happens(BATTLE_DOUBLE_HIT, user.modifier("doublehitchance")) ? 2 : 1;
    amount *= happens(BATTLE_BLOCK, target->modifier("blockchance")) ? 1 - target->modifier("blockmult") / 100 : 1;
    damage(*target, pointsOf(amount), labels, action);
    if (const int drained = int(amount * user.modifier("healthdrain") / 100); drained > 0)
        restore(user, drained, 0);
    if (const int thorns = int(amount * target->modifier("damagereturn") / 100); thorns > 0 && target->alive())
        damage(user, thorns);
}

// The shield takes the damage first.
void Arena::damage(Fighter& target, int points, const Message& labels, int action) {
    const int shielded = std::min(points, target.shield);
    change(target, shielded - points, -shielded, points, labels, action);
    const int rage = int(points * (RAGE_SHARE + target.modifier("teamenrage")));
    if (rage > 0 && target.controller > 0 && target.alive()) {
        target.rage = std::min(target.rage + rage, 2 * target.power);
        noteValues(target);
    }
}

void Arena::restore(Fighter& target, int health, int shield, int action) {
    change(target, health, shield, -health - shield, {}, action);
}

void Arena::change(Fighter& target, int health, int shield, int value, const Message& labels, int action) {
    const int healthBefore = target.health, shieldBefore = target.shield;
    target.heal(health);
    (target.health < healthBefore ? target.damageTaken : target.healingTaken) += std::abs(target.health - healthBefore);
    target.shield = std::clamp(target.shield + shield, 0, target.shieldTotal);
    note(BattleAction::HEALTH_CHANGE, target)
        .add(labels)
        .put(BATTLE_ENTITY_HEALTH_CURRENT, target.health)
        .put(BATTLE_ENTITY_HEALTH_CHANGE, target.health - healthBefore)
        .put(BATTLE_ENTITY_SHIELD_CURRENT, target.shield)
        .put(BATTLE_ENTITY_SHIELD_CHANGE, target.shield - shieldBefore)
        .put(BATTLE_ENTITY_VALUE, value)
        .putIf(action >= 0, BATTLE_ACTION_ID, action);
    if (target.alive() != (healthBefore > 0))
        note(BattleAction::DEATH_CHANGE, target).put(BATTLE_ENTITY_DEATH, !target.alive());
}

void Arena::setHealth(Fighter& fighter, int health) {
    const bool lived = fighter.alive();
    fighter.health = health;
    noteValues(fighter);
    if (fighter.alive() != lived)
        note(BattleAction::DEATH_CHANGE, fighter).put(BATTLE_ENTITY_DEATH, lived);
}

void Arena::setMeter(Fighter& fighter, int meter) {
    fighter.meter = meter;
    note(BattleAction::METER_CHANGE, fighter).put(BATTLE_ENTITY_METER, meter);
}

void Arena::enrage(Fighter& fighter) {
    if (fighter.rage == 0)
        return;
    fighter.fury += std::exchange(fighter.rage, 0);
    noteValues(fighter);
}

bool Arena::canDrink(const Fighter& fighter, const Item& potion) const {
    const std::string kind = _server.rules().item(potion).attribute("type").value();
    const bool hurt = fighter.health < fighter.healthTotal;
    if (kind == "superpotion")
        return fighter.potions > 0 && (hurt || fighter.shield < fighter.shieldTotal);
    return fighter.potions > 0 && hurt && kind == (fighter.alive() ? "healingpotion" : "revivepotion");
}

void Arena::drink(Fighter& fighter, const Item& potion) {
    const bool super = _server.rules().item(potion).attribute("type").value() == std::string_view("superpotion");
    const int missing = fighter.healthTotal - fighter.health;
    note(BattleAction::ITEM_USED, fighter).add(toMessage(potion)).put(BATTLE_ENTITY_CONSUMABLES, --fighter.potions);
    restore(fighter, super ? missing : std::min(missing, fighter.healthTotal / 2),
            super ? fighter.shieldTotal - fighter.shield : 0);
}

void Arena::reorder(const std::vector<int>& indices) {
    Fighters named;
    for (int index : indices)
        named.push_back(find(index));
    auto next = named.begin();
    for (Fighter*& place : _order)
        if (std::ranges::count(named, place) > 0)
            place = *next++;
    note(BattleAction::ORDER).put(BATTLE_ENTITIES.as<std::vector<int>>(), indices);
}

}  // namespace world
