// The town square is what players see most, so it must stay easy to read.
#include <gtest/gtest.h>

#include "localworld/Tables.h"
#include "localworld/game/GameServer.h"
#include "localworld/rooms/TownRoom.h"
#include "server/CharacterConstants.h"
#include "server/InstanceConstants.h"

namespace {

using namespace ServerConstants;

TEST(TownRules, AFewPeopleAreInSightAndMostGoOnFootWithoutAHat) {
    constexpr int WORLDS = 20, ROWS = 31, COLUMNS_IN_SIGHT = 8, ROWS_IN_SIGHT = 5;
    const Tables tables;
    int inSight = 0, dressedUp = 0;
    for (int seed = 1; seed <= WORLDS; ++seed) {
        Faults faults;
        world::GameServer server(tables, faults, seed);
        for (const auto& player : server.players())
            if (player->resident && !player->away)
                world::TownRoom::arrive(server, *player);
        const world::Player& newcomer = server.addPlayer();
        const Message entry = world::TownRoom::arrive(server, *server.players().back());
        const Messages& people = entry.get(INSTANCE_PLAYERS);
        const int own = std::ranges::find(people, newcomer.id(), [](const Message& person) {
                            return person.get(CHARACTER_ID);
                        })->get(INSTANCE_TILE_ID);
        for (const Message& person : people) {
            const int tile = person.get(INSTANCE_TILE_ID);
            inSight += std::abs(tile / ROWS - own / ROWS) <= COLUMNS_IN_SIGHT &&
                       std::abs(tile % ROWS - own % ROWS) <= ROWS_IN_SIGHT && person.get(CHARACTER_ID) != newcomer.id();
            dressedUp += person.get(CHARACTER_SHOW_HELM) && person.get(CHARACTER_ID) != newcomer.id();
        }
    }
    EXPECT_GT(inSight, 1 * WORLDS);
    EXPECT_LT(inSight, 4 * WORLDS);
    EXPECT_LE(dressedUp, 2 * WORLDS);
}

}  // namespace
