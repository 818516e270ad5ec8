#include "localworld/families/Families.h"

#include <algorithm>

namespace world {

const Command* findCommand(int family, int number) {
    static const std::pair<Family, Commands> TABLES[] = {
        {GAME_DALC, gameCommands()},
        {CHARACTER_DALC, characterCommands()},
        {CHARACTER_DALC, rewardCommands()},
        {CHARACTER_DALC, dailyCommands()},
        {CHARACTER_DALC, consumableCommands()},
        {CHARACTER_DALC, runeCommands()},
        {CHARACTER_DALC, enchantCommands()},
        {CHARACTER_DALC, mountCommands()},
        {CHARACTER_DALC, familiarCommands()},
        {ADMIN_DALC, adminCommands()},
        {FRIEND_DALC, friendCommands()},
        {USER_DALC, userCommands()},
        {PVP_DALC, pvpCommands()},
        {PVP_DALC, duelCommands()},
        {LEADERBOARD_DALC, leaderboardCommands()},
        {MERCHANT_DALC, merchantCommands()},
        {CHAT_DALC, chatCommands()},
        {GUILD_DALC, guildCommands()},
        {BATTLE_DALC, battleCommands()},
        {RIFT_DALC, runCommands()},
        {GAUNTLET_DALC, runCommands()},
        {INVASION_DALC, runCommands()},
        {GVG_DALC, gvgCommands()},
        {BRAWL_DALC, brawlCommands()},
        {FISHING_DALC, fishingCommands()},
        {CHARACTER_DALC, offerwallCommands()},
        {CHARACTER_DALC, offerCommands()},
        {MERCHANT_DALC, steamCommands()},
        {GVE_DALC, gveCommands()},
    };
    for (const auto& [id, commands] : TABLES) {
        const auto found = std::ranges::find(commands, number, &Command::number);
        if (id == family && found != commands.end())
            return &*found;
    }
    return nullptr;
}

}  // namespace world
