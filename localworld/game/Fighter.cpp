/*
 * Builds combatants from table rows and player data, singly or as a whole encounter or party. The
 * builders first gather abilities, modifiers and triggers from rows, and only then compute the
 * stats, because the stat multipliers are read from the modifiers gathered so far. Familiars
 * derive from their owner's finished stats, so an owner is built along the way. A party is
 * assembled from such fighters, rescaled where its rules ask for it, and numbered last.
 */
#include "localworld/game/Fighter.h"

#include <algorithm>
#include <cmath>

#include "localworld/game/Bonuses.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Rows.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Rounds each stat and keeps it between 1 and 1,000,000, so that the health formula stays within
// an int and strength() is never zero as a divisor. The current shield is left alone.
void setStats(Fighter& fighter, double power, double stamina, double agility) {
    const auto points = [](double stat) { return std::max(1, int(std::lround(std::min(stat, 1e6)))); };
    fighter.power = points(power);
    fighter.stamina = points(stamina);
    fighter.agility = points(agility);
    // Integer division drops the half: stamina 3 gives 5 + 15 / 2 = 12 health and a shieldTotal of
    // 6.
    fighter.health = fighter.healthTotal = 5 + 5 * fighter.stamina / 2;
    fighter.shieldTotal = fighter.healthTotal / 2;
}

// Modifiers are fractions added to 1, so a powermult of 0.1 turns 200 power into 220. Rows learned
// after this call no longer affect the stats.
void setStatsWithModifiers(Fighter& fighter, double power, double stamina, double agility) {
    setStats(fighter, power * (1 + fighter.modifier("powermult")), stamina * (1 + fighter.modifier("staminamult")),
             agility * (1 + fighter.modifier("agilitymult")));
}

// Adds the abilities, modifiers and triggers of a table's row.
void learnFrom(Fighter& fighter, const Rules& rules, pugi::xml_node row) {
    // An ability that several rows share is kept once, whereas modifiers add up and triggers
    // accumulate, repeats included.
    for (int ability : rules.abilities(row.attribute("abilities").value()))
        if (std::ranges::count(fighter.abilities, ability) == 0)
            fighter.abilities.push_back(ability);
    // Modifiers may sit in a "modifiers" child or directly under the row. A missing child is a
    // null node, which has no children to visit.
    for (const pugi::xml_node list : {row.child("modifiers"), row})
        for (const pugi::xml_node modifier : list.children("modifier")) {
            fighter.modifiers[modifier.attribute("type").value()] += modifier.attribute("value").as_double();
            for (const pugi::xml_node trigger : modifier.children("trigger"))
                fighter.triggers.push_back(
                    {trigger.attribute("perc").as_double(), rules.abilities(trigger.attribute("abilities").value())});
        }
}

// The bonus to the sum of a familiar's multipliers, for its copies in the owner's stable.
double stableBonusOf(const Rules& rules, int familiar, const Player& owner) {
    for (const Message& boarded : owner.get(FAMILIARS))
        if (boarded.get(FAMILIAR_ID) == familiar)
            return boarded.get(FAMILIAR_QTY) * rules.variables("familiarStableBonus").text().as_double();
    return 0;
}

// The three shares add up to 0.43 of the given strength before modifiers: 1000 becomes 120 power,
// 160 stamina and 150 agility.
Fighter enemyOf(const Rules& rules, pugi::xml_node row, Fighter::Type type, int id, double strength) {
    Fighter fighter;
    fighter.id = id;
    fighter.type = type;
    learnFrom(fighter, rules, rules.variables("modifiersBase"));
    learnFrom(fighter, rules, row);
    setStatsWithModifiers(fighter, strength * 0.12, strength * 0.16, strength * 0.15);
    return fighter;
}

double familiarMultOf(const GameServer& server, int familiar, pugi::xml_node rules) {
    const std::string rarities = rules.attribute("familiarRarities").value();
    const std::string rarity = server.rules().item({familiar, FAMILIAR}).attribute("rarity").value();
    // The commas around both strings make only whole names match, so "rare" is not found inside
    // "ultrarare". An empty list admits every rarity, and a null rules node results in a factor of
    // 1.
    const bool applies = rarities.empty() || ("," + rarities + ",").find("," + rarity + ",") != std::string::npos;
    return applies ? rules.attribute("familiarMult").as_double(1) : 1;
}

}  // namespace

Fighter Fighter::ofPlayer(const GameServer& server, const Player& player) {
    const Rules& rules = server.rules();
    Fighter fighter;
    fighter.id = player.id();
    fighter.type = PLAYER;
    const Bonuses bonuses(rules, player);
    const pugi::xml_node base = rules.variables("characterBase");
    for (const pugi::xml_node row : bonuses.pieces)
        learnFrom(fighter, rules, row);
    // The defaults depend on the pieces alone. Learning the extras before this check would let an
    // ability from them suppress the defaults.
    if (fighter.abilities.empty())
        fighter.abilities = rules.abilities(rules.variables("abilitiesDefault").text().get());
    for (const pugi::xml_node row : bonuses.extras)
        learnFrom(fighter, rules, row);
    setStatsWithModifiers(fighter, player.get(CHARACTER_POWER) + base.attribute("power").as_int() + bonuses.power,
                          player.get(CHARACTER_STAMINA) + base.attribute("stamina").as_int() + bonuses.stamina,
                          player.get(CHARACTER_AGILITY) + base.attribute("agility").as_int() + bonuses.agility);
    return fighter;
}

Fighter Fighter::ofFamiliar(const GameServer& server, int familiar, const Player& owner) {
    const pugi::xml_node row = server.rules().item({familiar, world::FAMILIAR});
    const double power = row.attribute("powerMult").as_double(), stamina = row.attribute("staminaMult").as_double(),
                 agility = row.attribute("agilityMult").as_double(), sum = power + stamina + agility;
    // Dividing by the sum spreads the bonus over the stats in proportion. With multipliers 0.1,
    // 0.2 and 0.2, a bonus of 0.05 and an owner's strength of 300, growth is 0.1 and the stats are
    // 33, 66 and 66 before modifiers, in total 300 * 0.55.
    const double growth = sum > 0 ? stableBonusOf(server.rules(), familiar, owner) / sum : 0;
    const double strength = ofPlayer(server, owner).strength() * (1 + growth);
    Fighter fighter;
    fighter.id = familiar;
    fighter.type = FAMILIAR;
    learnFrom(fighter, server.rules(), server.rules().variables("modifiersBase"));
    learnFrom(fighter, server.rules(), row);
    setStatsWithModifiers(fighter, strength * power, strength * stamina, strength * agility);
    return fighter;
}

Fighter Fighter::ofNpc(const GameServer& server, int npc, double strength) {
    return enemyOf(server.rules(), rowAt(server.rules().book("NPCBook"), "npc", npc), NPC, npc, strength);
}

Fighter Fighter::ofWildFamiliar(const GameServer& server, int familiar, double strength) {
    const Rules& rules = server.rules();
    Fighter fighter = enemyOf(rules, rules.item({familiar, world::FAMILIAR}), FAMILIAR, familiar, strength);
    fighter.familiar = familiar;
    return fighter;
}

// Enemies keep the order of the encounter's npc entries and all get the same strength. An unknown
// link yields an empty list.
std::vector<Fighter> Fighter::encounter(const GameServer& server, const std::string& link, double strength) {
    const auto linked = [&](const char* book, const char* row, const char* name) {
        return server.rules().book(book).find_child_by_attribute(row, "link", name);
    };
    std::vector<Fighter> fighters;
    for (const pugi::xml_node npc : linked("EncounterBook", "encounter", link.c_str()).children("npc"))
        fighters.push_back(
            ofNpc(server, Rules::placeOf(linked("NPCBook", "npc", npc.attribute("link").value())), strength));
    return fighters;
}

// Teammates beyond the slots, unknown familiars, players the server does not find and repeated
// players are skipped; the same familiar may appear twice. Familiars take their stats from the
// given player, whichever teammate precedes them.
std::vector<Fighter> Fighter::party(const GameServer& server, const Player& player, const Messages& teammates,
                                    pugi::xml_node rules) {
    constexpr int USUAL_SLOTS = 5;
    const std::size_t slots = std::max(1, rules.attribute("slots").as_int(USUAL_SLOTS));
    const Fighter leader = ofPlayer(server, player);
    std::vector<Fighter> party;
    const auto has = [&](int id) {
        return std::ranges::any_of(party, [id](const Fighter& each) { return each.type == PLAYER && each.id == id; });
    };
    for (const Message& mate : teammates) {
        if (party.size() == slots)
            break;
        const int id = mate.get(TEAMMATE_ID);
        if (mate.get(TEAMMATE_TYPE) != TEAMMATE_PLAYER) {
            if (server.rules().item({id, world::FAMILIAR}))
                party.emplace_back(ofFamiliar(server, id, player)).scale(familiarMultOf(server, id, rules));
        } else if (const Player* other = server.find(id); other && !has(id)) {
            Fighter& fighter = party.emplace_back(ofPlayer(server, *other));
            // Brings a teammate to the leader's total while keeping the proportions: 300 against
            // 200 scales by 1.5, apart from rounding.
            if (rules.attribute("statBalance").as_bool())
                fighter.scale(leader.strength() / fighter.strength());
        }
    }
    if (!has(player.id()))
        party.insert(party.begin(), leader);
    // Inserting the leader can exceed the limit by one, in which case the last teammate is
    // dropped, never the leader.
    party.resize(std::min(party.size(), slots));
    for (Fighter& fighter : party) {
        // Indices are positions, so they are set only after the insertion and trimming. The given
        // player controls the whole party, other players' fighters included.
        fighter.index = int(&fighter - party.data());
        fighter.controller = player.id();
    }
    return party;
}

// Agility 100 gives 2200 ms; from 250 upwards it stays at 1000 ms.
int Fighter::cooldown() const {
    return 3000 - 8 * std::min(agility, 250);
}

double Fighter::modifier(const std::string& name) const {
    const auto found = modifiers.find(name);
    return found == modifiers.end() ? 0 : found->second;
}

// Works on the finished stats, so modifiers are not applied a second time.
void Fighter::scale(double factor) {
    setStats(*this, power * factor, stamina * factor, agility * factor);
}

// A negative number takes health away, down to 0 at most.
void Fighter::heal(int points) {
    health = std::clamp(health + points, 0, healthTotal);
}

// Call this after any scaling, which would refill the health. Fury, ability uses and the damage
// and healing totals are not taken over.
void Fighter::carryOver(const Fighter& after) {
    health = after.health;
    shield = after.shield;
    meter = after.meter;
    potions = after.potions;
    rage = after.rage;
}

}  // namespace world
