// The console's fights: one of any type, a replay, and a scripted one in which every kind of action is played.
#include <istream>

#include "localworld/game/Feature.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "server/BattleConstants.h"
#include "server/BrawlConstants.h"
#include "server/CharacterConstants.h"
#include "server/DungeonConstants.h"
#include "server/EventConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

struct SparringType {
    const char* word;
    Fight::Type type;
    // Where the row comes from: an event's book, or null.
    const char* eventBook = nullptr;
};

constexpr SparringType SPARRING_TYPES[] = {
    {"zone", Fight::ZONE},
    {"pvp", Fight::PVP, "PvPEventBook"},
    {"duel", Fight::DUEL},
    {"raid", Fight::RAID},
    {"rift", Fight::RIFT},
    {"gauntlet", Fight::GAUNTLET, "GauntletEventBook"},
    {"gvg", Fight::GVG, "GvGEventBook"},
    {"invasion", Fight::INVASION, "InvasionEventBook"},
    {"brawl", Fight::BRAWL},
    {"test", Fight::TEST},
    {"gve", Fight::GVE},
};

// The first row of the type's table.
Message sparringScene(const GameServer& server, const SparringType& type) {
    if (type.eventBook)
        return Message().put(
            EVENT_ID, server.rules().book(type.eventBook).child("events").child("event").attribute("id").as_int());
    if (type.type == Fight::BRAWL)
        return Message().put(BRAWL_ID, 1);
    return Message().putIf(type.type != Fight::DUEL && type.type != Fight::TEST, DUNGEON_ID, 0);
}

// The player in front of the table's first familiars.
std::vector<Fighter> sparringTeam(const GameServer& server, const Player& player, int size) {
    Messages mates;
    for (int id = 1; id < size; id++)
        mates.push_back(Message().put(TEAMMATE_ID, id).put(TEAMMATE_TYPE, TEAMMATE_FAMILIAR));
    return Fighter::party(server, player, mates);
}

// Shows each hit label, a death, a potion, a new order and the end records of somebody else, and leaves the player with
// a full meter and some enrage. The player has index 0, and the resident who has come along 2.
void playScript(Arena& arena) {
    Fighter &hero = *arena.find(0), &friendly = *arena.find(2);
    const Arena::Fighters foes = arena.side(false);
    const int scratch = hero.healthTotal / 40 + 1;
    int turn = 0;
    for (const BoolKey label : {BATTLE_CRIT, BATTLE_DOUBLE_HIT, BATTLE_BLOCK, BATTLE_EVADE, BATTLE_DEFLECT,
                                BATTLE_BONUS, BATTLE_REDUCE, BATTLE_REDIRECT, BATTLE_ABSORB}) {
        const bool misses = label.code() == BATTLE_EVADE.code() || label.code() == BATTLE_DEFLECT.code();
        const float change = label.code() == BATTLE_REDUCE.code() ? -0.1f : 0.25f;
        Fighter& target = *arena.find(turn++ % 3);
        arena.damage(target, misses ? 0 : scratch, Message().put(label, true).put(BATTLE_CHANGE_PERC, change));
        arena.note(BattleAction::DELAY, target).put(BATTLE_DELAY, 2500);
    }
    arena.damage(friendly, friendly.health);
    arena.note(BattleAction::DELAY, friendly).put(BATTLE_DELAY, 1500);
    arena.drink(friendly, {4, CONSUMABLE});
    arena.reorder({foes[1]->index, foes[0]->index});
    arena.note(BattleAction::ABILITY_DATA, friendly).put(BATTLE_ABILITY_DATA_LIST, {});
    arena.note(BattleAction::VICTORY).put(BATTLE_ENTITY_ID, friendly.id);
    arena.note(BattleAction::DEFEAT).put(BATTLE_ENTITY_ID, friendly.id);
    arena.setMeter(hero, Fighter::FULL_METER);
    hero.rage = hero.power;
    arena.setHealth(hero, hero.health);
    hero.wait = 0;
}

// An invasion of two waves. The second is two familiars, of which the first cannot be persuaded. The prize is a level.
void startScriptedFight(GameServer& server, const Player& player) {
    std::vector<Fighter> team = sparringTeam(server, player, 2);
    const double strength = team.front().strength();
    const auto resident = std::ranges::find_if(server.players(), [](const auto& each) { return each->resident; });
    if (resident == server.players().end())
        throw Refusal{ErrorCode::PLAYER_DOESNT_EXIST};
    Fighter& friendly = team.emplace_back(Fighter::ofPlayer(server, **resident));
    friendly.scale(strength / friendly.strength());
    std::vector<Fighter> wild = {Fighter::ofWildFamiliar(server, 3, strength / 2),
                                 Fighter::ofWildFamiliar(server, 4, strength / 2)};
    wild.front().stubborn = true;
    const auto prize = [&server](Player& winner, const Fight::Outcome&) {
        Items items = server.loot(4);
        const std::int64_t missing = Player::experienceOf(winner.get(CHARACTER_LEVEL) + 1) - winner.get(CHARACTER_EXP);
        items.emplace_back(EXPERIENCE, CURRENCY, int(missing) + 10);
        items.emplace_back(GOLD, CURRENCY, 385);
        return items;
    };
    make<Fight>(server, Fight::INVASION, sparringScene(server, {"", Fight::INVASION, "InvasionEventBook"}), team,
                Fighter::encounter(server, "candles", strength * 1.5),
                Fight::Options{.defenderReserves = {wild}, .prize = prize, .opening = playScript})
        ->start();
}

// Nobody controls the fighters, so the fight is over at once; it is shown through its recording.
void startReplay(GameServer& server, const Player& player) {
    std::vector<Fighter> team = sparringTeam(server, player, 2);
    for (Fighter& fighter : team)
        fighter.controller = 0;
    const Ref<Fight> fight =
        make<Fight>(server, Fight::DUEL, Message(), team, Fighter::encounter(server, "boars", team.front().strength()));
    fight->start();
    Fight::replay(player, fight->recording());
}

std::string startSparring(GameServer& server, std::istream& words) {
    const Player& player = readPlayer(server, words);
    std::string word, encounter = "boars";
    int size = 3;
    double strength = 1.5;
    words >> word >> encounter >> size >> strength;
    const auto type = std::ranges::find(SPARRING_TYPES, word, [](const SparringType& each) { return each.word; });
    if (word == "script") {
        startScriptedFight(server, player);
    } else if (word == "replay") {
        startReplay(server, player);
    } else if (type != std::end(SPARRING_TYPES)) {
        const std::vector<Fighter> team = sparringTeam(server, player, size);
        const std::vector<Fighter> foes = Fighter::encounter(server, encounter, team.front().strength() * strength);
        make<Fight>(server, type->type, sparringScene(server, *type), team, foes,
                    Fight::Options{.defenderReserves = Fight::Waves(type->type == Fight::INVASION ? 3 : 0, foes)})
            ->start();
    } else {
        return "the types are zone pvp duel raid rift gauntlet gvg invasion brawl test gve script replay\n";
    }
    return "";
}

const Feature SPARRING({.commands = {{"battle", "PLAYER TYPE [ENCOUNTER TEAM STRENGTH]",
                                      "starts a battle; the type 'script' plays every action", startSparring}}});

}  // namespace

}  // namespace world
