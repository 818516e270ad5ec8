/*
 * Turns the rows of a ranking message into values and tells which of them belong to the player. A
 * row's type decides whether its id is compared with the character or with the guild.
 */
#include "model/leaderboard/LeaderboardData.h"

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/utility/Markup.h"
#include "server/GuildConstants.h"
#include "server/LeaderboardConstants.h"

LeaderboardData::LeaderboardData(const Message& row)
    : id(row.get(ServerConstants::LEADERBOARD_DATA_ID)),
      type(row.get(ServerConstants::LEADERBOARD_DATA_TYPE)),
      name(row.get(ServerConstants::LEADERBOARD_DATA_NAME)),
      guildInitials(row.get(ServerConstants::GUILD_INITIALS)),
      rank(row.get(ServerConstants::LEADERBOARD_RANK)),
      value(row.get(ServerConstants::LEADERBOARD_VALUE)),
      data(CharacterData::fromMessage(row)) {}

LeaderboardDatas LeaderboardData::listFromMessage(const Message& message) {
    const Messages& rows = message.get(ServerConstants::LEADERBOARD_LIST);
    // The vector builds each element straight from a row, through the explicit constructor.
    return LeaderboardDatas(rows.begin(), rows.end());
}

bool LeaderboardData::isMine() const {
    if (type == TYPE_PLAYER)
        return id == me().id();
    // The guild data is tested before its id is read, as it may be null. A row of any other type
    // is not the player's.
    return type == TYPE_GUILD && me().guildData() && id == me().guildData()->info.id;
}

std::string LeaderboardData::parsedName() const {
    return Util::parseName(name, guildInitials);
}
