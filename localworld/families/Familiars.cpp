// The stable, where familiars are boarded and fetched again.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Refused when none is left to take out.
Message change(Player& player, int familiar, int by) {
    Messages stable = player.get(FAMILIARS);
    auto entry = std::ranges::find_if(stable, [&](const Message& e) { return e.get(FAMILIAR_ID) == familiar; });
    if (entry == stable.end())
        entry = stable.insert(entry, Message().put(FAMILIAR_ID, familiar).put(FAMILIAR_QTY, 0));
    const int quantity = entry->get(FAMILIAR_QTY) + by;
    if (quantity < 0)
        throw Refusal{ErrorCode::DONT_OWN_ITEM};
    entry->put(FAMILIAR_QTY, quantity);
    if (quantity == 0)
        stable.erase(entry);
    player.put(FAMILIARS, stable);
    return listOf({{familiar, FAMILIAR}}).put(FAMILIARS, std::move(stable));
}

Message board(const Request& request) {
    const int familiar = request.get(FAMILIAR_ID);
    for (const Message& entry : request.player().get(FAMILIARS))
        if (entry.get(FAMILIAR_ID) == familiar &&
            entry.get(FAMILIAR_QTY) >= request.server.rules().variable("familiarStableMaxQty"))
            throw Refusal{ErrorCode::FAMILIAR_STABLE_MAX};
    request.player().take({{familiar, FAMILIAR}});
    return change(request.player(), familiar, 1);
}

Message release(const Request& request) {
    const int familiar = request.get(FAMILIAR_ID);
    const Message answer = change(request.player(), familiar, -1);
    request.player().give({{familiar, FAMILIAR}});
    return answer;
}

constexpr Command COMMANDS[] = {
    {CharacterCommand::FAMILIAR_STABLE_BOARD, board},
    {CharacterCommand::FAMILIAR_STABLE_RELEASE, release},
};

}  // namespace

Commands familiarCommands() {
    return COMMANDS;
}

}  // namespace world
