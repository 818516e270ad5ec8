// The player's choices in a battle.
#include "localworld/families/Families.h"

namespace world {

namespace {

// There are no battles yet: an empty queue sets the client free.
Message choose(const Request&) {
    return Message().put(ServerConstants::BATTLE_QUEUE, {});
}

constexpr Command COMMANDS[] = {
    {BattleCommand::ABILITY, choose},         {BattleCommand::CONSUMABLE, choose},
    {BattleCommand::RESULTS, choose},         {BattleCommand::AUTO, choose},
    {BattleCommand::ORDER, choose},           {BattleCommand::QUIT, choose},
    {BattleCommand::CAPTURE_ACCEPT, choose},  {BattleCommand::CAPTURE_DECLINE, choose},
    {BattleCommand::USE_DAMAGE_GAIN, choose},
};

}  // namespace

Commands battleCommands() {
    return COMMANDS;
}

}  // namespace world
