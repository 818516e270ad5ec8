#include "localworld/rooms/Bites.h"

#include "localworld/game/Feature.h"
#include "localworld/game/GameServer.h"
#include "server/FishingConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The catch that the console has set for a player's next cast.
struct NextBite {
    std::optional<int> row;
};

// The chance of a second draw, of which the better one counts. Long casts and some gear raise it.
double luckOf(const Rules& rules, const Message& record) {
    double luck = 0.5 * record.get(FISHING_DISTANCE) / std::max(1, rules.variable("fishingDistanceMax"));
    for (const Item& piece : {Item(record.get(FISHING_ROD_ID), EQUIPMENT), Item(record.get(FISHING_BOBBER_ID), BOBBER),
                              Item(record.get(FISHING_BAIT_ID), BAIT)})
        luck += Rules::modifier(rules.item(piece), "fishingfind");
    return luck;
}

std::string promiseBite(GameServer& server, std::istream& words) {
    Player& player = readPlayer(server, words);
    words >> player.state<NextBite>().row.emplace();
    return "";
}

const Feature BITES({.commands = {{"bite", "PLAYER ROW", "chooses what the next cast hooks, from 0", promiseBite}}});

}  // namespace

int drawBite(const GameServer& server, Player& player, const Message& record) {
    if (const std::optional<int> promised = std::exchange(player.state<NextBite>().row, std::nullopt))
        return *promised;
    const Rules& rules = server.rules();
    const Items catches = Rules::stacks(rules.book("FishingBook").child("items"));
    const auto worth = [&](int row) { return rules.item(catches[row]).attribute("sellGold").as_int(); };
    const int first = server.random(int(catches.size())), second = server.random(int(catches.size()));
    const bool lucky = !catches.empty() && server.random(100) < 100 * luckOf(rules, record);
    return lucky && worth(second) > worth(first) ? second : first;
}

}  // namespace world
