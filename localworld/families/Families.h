// One table of commands for each area of the game, in a file of its own. An area may spread over several tables.
#pragma once

#include "localworld/game/Items.h"
#include "localworld/game/Request.h"
#include "localworld/game/Rules.h"
#include "server/Family.h"

namespace world {

class Guild;

Commands adminCommands();
Commands adminRecordCommands();
Commands battleCommands();
Commands brawlCommands();
Commands characterCommands();
Commands chatCommands();
Commands dailyCommands();
Commands duelCommands();
Commands consumableCommands();
Commands enchantCommands();
Commands familiarCommands();
Commands fishingCommands();
Commands friendCommands();
Commands gameCommands();
Commands gauntletCommands();
Commands guildCommands();
Commands gvgCommands();
Commands gveCommands();
Commands leaderboardCommands();
Commands merchantCommands();
Commands mountCommands();
Commands offerCommands();
Commands offerwallCommands();
Commands pvpCommands();
Commands rewardCommands();
Commands riftCommands();
Commands invasionCommands();
Commands runeCommands();
Commands steamCommands();
Commands userCommands();
// The standing and the loot of a timed event; empty for the other families.
Commands eventLootCommands(Family family);

// Takes the price that a request names for an item. Refused unless the merchant asks that price.
void payPrice(const Request& request, const Item& item);
// The materials for which the merchant exchanges items.
Items scrapOf(const Rules& rules, const Items& items);

// Whether the name is neither empty nor longer than the game variable allows.
bool nameFits(const Rules& rules, const std::string& name, const char* lengthVariable);
// Finds a guild by GUILD_NAME or GUILD_INITIALS, ignoring case. Null if there is none.
Guild* findGuild(GameServer& server, ServerConstants::StringKey key, const std::string& value);

// Null for an unknown command.
const Command* findCommand(int family, int number);

}  // namespace world
