// Each bonus that the world's tables name for fights does what its tooltip says.
#include <gtest/gtest.h>

#include "localworld/Tables.h"
#include "localworld/game/Arena.h"
#include "localworld/game/GameServer.h"

namespace {

using namespace ServerConstants;

using Modifiers = std::map<std::string, double>;

struct Duel {
    // Two fighters without any chances but the given ones. The second never falls.
    Duel(const world::GameServer& server, const Modifiers& own, const Modifiers& other) : arena(server) {
        for (const Modifiers* modifiers : {&own, &other}) {
            world::Fighter fighter;
            fighter.power = 1000;
            fighter.healthTotal = 1'000'000;
            fighter.health = fighter.healthTotal / 2;
            fighter.modifiers = *modifiers;
            arena.enter({fighter}, modifiers == &own);
        }
    }

    // Lets the first use an ability, and returns how its health and that of the other have changed.
    std::pair<int, int> use(const world::GameServer& server, const std::string& list, int target) {
        world::Fighter &own = *arena.find(0), &other = *arena.find(1);
        own.abilities = server.rules().abilities(list);
        own.meter = world::Fighter::FULL_METER;
        const int ownHealth = own.health, otherHealth = other.health;
        arena.playTurn(own, own.abilities.at(0), target);
        return {own.health - ownHealth, other.health - otherHealth};
    }

    world::Arena arena;
};

struct FightRules : testing::Test {
    const Tables tables;
    Faults faults;
    const world::GameServer server{tables, faults, 1};
};

TEST_F(FightRules, BonusesChangeABlowAsTheirTooltipsSay) {
    const struct {
        Modifiers own, other;
        // How many times the usual damage is dealt, and which part of that comes back to the first fighter.
        double damage, back;
    } cases[] = {
        {{}, {}, 1, 0},
        {{{"critchance", 100}, {"critmult", 50}}, {}, 1.5, 0},
        {{{"doublehitchance", 100}}, {}, 2, 0},
        {{{"damagegivebonus", -0.5}}, {}, 1.5, 0},
        {{}, {{"damagereceivebonus", 0.5}}, 0.5, 0},
        {{}, {{"blockchance", 100}, {"blockmult", 50}}, 0.5, 0},
        {{}, {{"evadechance", 100}}, 0, 0},
        {{}, {{"absorbchance", 100}}, -1, 0},
        {{}, {{"damagereturn", 50}}, 1, -0.5},
        {{{"healthdrain", 50}}, {}, 1, 0.5},
    };
    for (const auto& [own, other, damage, back] : cases) {
        // "punch" deals 1000 give or take a tenth, times its value.
        const double usual =
            1000 * server.rules().ability(server.rules().abilities("default").at(0))->blows[0].value / 100;
        const auto [ownChange, otherChange] = Duel(server, own, other).use(server, "default", 1);
        const std::string which = (own.empty() ? other : own).empty() ? "" : (own.empty() ? other : own).begin()->first;
        EXPECT_NEAR(-otherChange, damage * usual, std::abs(damage) * usual * 0.11) << which;
        EXPECT_NEAR(ownChange, back * -otherChange, 1) << which;
    }
}

TEST_F(FightRules, BonusesChangeHealingSparksAndTurns) {
    const int usual = Duel(server, {}, {}).use(server, "lamplight", 0).first;
    const Modifiers better{{"healgivebonus", -0.5}, {"healreceivebonus", -0.5}};
    EXPECT_NEAR(Duel(server, better, {}).use(server, "lamplight", 0).first, 2 * usual, usual * 0.45);

    Duel duel(server, {{"doubleturnchance", 100}, {"metergainbonus", 100}}, {});
    std::string order;
    for (int turn = 0; turn < 6; ++turn) {
        world::Fighter& fighter = duel.arena.beginTurn();
        fighter.meter = 0;
        duel.arena.playTurn(fighter);
        EXPECT_EQ(fighter.meter, fighter.index == 0 ? 50 : 25);
        order += std::to_string(fighter.index);
    }
    EXPECT_EQ(order, "001001");
}

}  // namespace
