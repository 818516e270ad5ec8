// The player's choices in a battle. The fight answers them with a queue of what came of them.
#include "localworld/families/Families.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "server/BattleConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Holds the fight, which a request may end.
Ref<Fight> fightOf(const Request& request) {
    if (!request.player().fight)
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    return request.player().fight;
}

Message useAbility(const Request& request) {
    fightOf(request)->useAbility(request.player(), request.get(BATTLE_ABILITY_ID),
                                 request.get(BATTLE_ENTITY_INDEX, -1));
    return {};
}

Message usePotion(const Request& request) {
    fightOf(request)->usePotion(request.player(), request.get(BATTLE_ENTITY_INDEX), request.get(ITEM_ID));
    return {};
}

// A client that asks after its fight has missed the end.
Message results(const Request& request) {
    Player& player = request.player();
    if (player.fight || player.lastResults.empty())
        fightOf(request)->results(player);
    else
        GameServer::tell(player, BATTLE_DALC, BattleCommand::QUEUE, Message().put(BATTLE_QUEUE, {player.lastResults}));
    return {};
}

Message playTurn(const Request& request) {
    fightOf(request)->playTurn(request.player(), request.get(BATTLE_USE_DAMAGE_GAIN));
    return {};
}

Message order(const Request& request) {
    fightOf(request)->order(request.player(), request.get(BATTLE_ENTITIES.as<std::vector<int>>()));
    return {};
}

Message quit(const Request& request) {
    fightOf(request)->quit(request.player());
    return {};
}

Message accept(const Request& request) {
    return fightOf(request)->capture(request.player(), request.get(BATTLE_ENTITY_INDEX), request.get(ITEM_ID),
                                     request.get(CURRENCY_ID), request.get(CURRENCY_COST));
}

Message decline(const Request& request) {
    fightOf(request)->decline(request.player(), request.get(BATTLE_ENTITY_INDEX));
    return {};
}

Message enrage(const Request& request) {
    fightOf(request)->enrage(request.player());
    return {};
}

constexpr Command COMMANDS[] = {
    {BattleCommand::ABILITY, useAbility, Command::HEARD},
    {BattleCommand::CONSUMABLE, usePotion, Command::HEARD},
    {BattleCommand::RESULTS, results, Command::HEARD},
    {BattleCommand::AUTO, playTurn, Command::HEARD},
    {BattleCommand::ORDER, order, Command::HEARD},
    {BattleCommand::QUIT, quit, Command::HEARD},
    {BattleCommand::CAPTURE_ACCEPT, accept},
    {BattleCommand::CAPTURE_DECLINE, decline, Command::HEARD},
    {BattleCommand::USE_DAMAGE_GAIN, enrage, Command::HEARD},
};

}  // namespace

Commands battleCommands() {
    return COMMANDS;
}

}  // namespace world
