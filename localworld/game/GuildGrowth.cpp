#include "localworld/game/GuildGrowth.h"

#include "localworld/game/GameServer.h"
#include "localworld/game/Residents.h"
#include "server/CharacterConstants.h"
#include "server/GuildConstants.h"

namespace world {

using namespace ServerConstants;

std::int64_t guildExperienceOf(int level) {
    return 50 * Player::experienceOf(level);
}

void contribute(const GameServer& server, const Player& player, std::int64_t experience) {
    constexpr int POINTS_PER_LEVEL = 500;
    Message& values = player.guild->values;
    player.guild->state<Contributions>().byPlayer[player.id()] += experience;
    values.put(GUILD_EXP, values.get(GUILD_EXP) + experience);
    const int before = values.get(GUILD_LEVEL);
    int level = before;
    while (values.get(GUILD_EXP) >= guildExperienceOf(level + 1))
        ++level;
    if (level == before)
        return;
    values.put(GUILD_LEVEL, level).put(GUILD_POINTS, values.get(GUILD_POINTS) + (level - before) * POINTS_PER_LEVEL);
    for (const auto& [id, rank] : player.guild->ranks)
        notify(*server.find(id), Notification::GUILD_LEVEL, player, std::to_string(level));
}

namespace {

// How much of a player's experience has been shared already; empty before the first look.
struct SharedExperience {
    std::optional<std::int64_t> amount;
};

// A member's new experience gives the guild experience and the member honor.
void shareExperience(GameServer& server) {
    constexpr std::int64_t GUILD_FACTOR = 10, HONOR_DIVISOR = 5, MOST_HONOR = 1'000'000;
    for (const auto& player : server.players()) {
        const std::int64_t now = player->get(CHARACTER_EXP);
        const std::int64_t gained = now - std::exchange(player->state<SharedExperience>().amount, now).value_or(now);
        if (gained <= 0 || !player->guild)
            continue;
        int& honor = player->state<Honor>().amount;
        honor = int(std::min(honor + 1 + gained / HONOR_DIVISOR, MOST_HONOR));
        contribute(server, *player, gained * GUILD_FACTOR);
    }
}

// The world's own guilds are halfway through their levels, and their members have brought that about.
void spreadContributions(GameServer& server) {
    for (auto& [guildID, guild] : server.guilds) {
        const int level = guild.values.get(GUILD_LEVEL);
        const std::int64_t total = (guildExperienceOf(level) + guildExperienceOf(level + 1)) / 2;
        int levels = 0;
        for (const auto& [id, rank] : guild.ranks)
            levels += server.find(id)->get(CHARACTER_LEVEL);
        for (const auto& [id, rank] : guild.ranks)
            contribute(server, *server.find(id), total * server.find(id)->get(CHARACTER_LEVEL) / levels);
    }
}

void honorVeteran(GameServer&, Player& player) {
    player.state<Honor>().amount = 2000;
}

std::string raiseGuild(GameServer& server, std::istream& words) {
    const Player& player = readPlayer(server, words);
    if (!player.guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    const Message& values = player.guild->values;
    contribute(server, player, guildExperienceOf(values.get(GUILD_LEVEL) + 1) - values.get(GUILD_EXP));
    return "";
}

const Feature GUILD_GROWTH({
    .settle = spreadContributions,
    .season = honorVeteran,
    .tick = shareExperience,
    .commands = {{"guildlevel", "PLAYER", "raises the player's guild by a level", raiseGuild}},
});

}  // namespace

}  // namespace world
