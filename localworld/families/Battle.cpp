// The player's choices in a battle. Whatever comes of them is told as the battle goes on.
#include "localworld/families/Families.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

Fight& fight(const Request& request) {
    if (!request.player().fight)
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    return *request.player().fight;
}

Message useAbility(const Request& request) {
    fight(request).useAbility(request.player(), request.get(BATTLE_ABILITY_ID), request.get(BATTLE_ENTITY_INDEX, -1));
    return {};
}

Message usePotion(const Request& request) {
    fight(request).usePotion(request.player(), request.get(BATTLE_ENTITY_INDEX), request.get(ITEM_ID));
    return {};
}

Message results(const Request& request) {
    Ref<Fight>(&fight(request))->results(request.player());
    return {};
}

// Nobody here gains damage, so there is none to use.
Message playTurn(const Request& request) {
    fight(request).playTurn(request.player());
    return {};
}

Message order(const Request& request) {
    fight(request).order(request.get(BATTLE_ENTITIES.as<std::vector<int>>()));
    return {};
}

Message quit(const Request& request) {
    fight(request).quit(request.player());
    return {};
}

Message accept(const Request& request) {
    return fight(request).capture(request.player(), request.get(BATTLE_ENTITY_INDEX), request.get(ITEM_ID),
                                  request.get(CURRENCY_ID), request.get(CURRENCY_COST));
}

Message decline(const Request& request) {
    fight(request).decline(request.get(BATTLE_ENTITY_INDEX));
    return {};
}

constexpr Command COMMANDS[] = {
    {BattleCommand::ABILITY, useAbility},    {BattleCommand::CONSUMABLE, usePotion},
    {BattleCommand::RESULTS, results},       {BattleCommand::AUTO, playTurn},
    {BattleCommand::ORDER, order},           {BattleCommand::QUIT, quit},
    {BattleCommand::CAPTURE_ACCEPT, accept}, {BattleCommand::CAPTURE_DECLINE, decline},
    {BattleCommand::USE_DAMAGE_GAIN, done},
};

}  // namespace

Commands battleCommands() {
    return COMMANDS;
}

}  // namespace world
