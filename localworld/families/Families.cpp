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
        {ADMIN_DALC, adminRecordCommands()},
        {FRIEND_DALC, friendCommands()},
        {USER_DALC, userCommands()},
        {PVP_DALC, pvpCommands()},
        {PVP_DALC, duelCommands()},
        {LEADERBOARD_DALC, leaderboardCommands()},
        {MERCHANT_DALC, merchantCommands()},
        {CHAT_DALC, chatCommands()},
        {GUILD_DALC, guildCommands()},
        {BATTLE_DALC, battleCommands()},
        {RIFT_DALC, riftCommands()},
        {GAUNTLET_DALC, gauntletCommands()},
        {INVASION_DALC, invasionCommands()},
        {GVG_DALC, gvgCommands()},
        {BRAWL_DALC, brawlCommands()},
        {FISHING_DALC, fishingCommands()},
        {CHARACTER_DALC, offerwallCommands()},
        {CHARACTER_DALC, offerCommands()},
        {MERCHANT_DALC, steamCommands()},
        {GVE_DALC, gveCommands()},
    };
    const auto among = [number](Commands commands) {
        const auto found = std::ranges::find(commands, number, &Command::number);
        return found == commands.end() ? nullptr : &*found;
    };
    for (const auto& [id, commands] : TABLES)
        if (id == family && among(commands))
            return among(commands);
    return among(eventLootCommands(Family(family)));
}

}  // namespace world
