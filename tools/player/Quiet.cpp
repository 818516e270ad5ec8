// A feature that opens something unasked adds a line here that marks it as already seen.
#include "tools/player/Quiet.h"

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"

using namespace ServerConstants;

namespace {

void skipNameAndLooks(const world::GameServer& server, world::Player& player) {
    if (!player.name().empty())
        return;
    player.put(CHARACTER_NAME, server.find("Wick") ? "Wick" + std::to_string(player.id()) : "Wick");
    for (const Message& stack : Messages(player.get(CHARACTER_INVENTORY)))
        if (stack.get(ITEM_TYPE) == world::SERVICE)
            player.take({world::Item(stack)});
}

}  // namespace

void quietInWorld(world::GameServer& server, world::Player& player) {
    skipNameAndLooks(server, player);
    player.put(CHARACTER_TUTORIAL, std::vector<bool>(player.get(CHARACTER_TUTORIAL).size(), true));
    // Today's reward has been collected.
    player.put(CHARACTER_DAILY_DATE, dateFromNow());
}

void quietOnDevice() {}
