// The saved fields of players, guilds and the server. Features add theirs through StateHolder.
#include "localworld/game/GameServer.h"

namespace world {

void Player::keep(Archive& archive) {
    archive("values", values)("friends", friends)("requests", requests)("ignored", ignored);
    archive("invitations", invitations)("payments", payments)("resident", resident)("away", away);
    archive("lastSeen", lastSeen)("timersRead", _timersRead);
    keepStates(archive);
}

void Guild::keep(Archive& archive) {
    archive("values", values)("ranks", ranks)("applicants", applicants)("chat", chat)("permissions", rankPermissions);
    keepStates(archive);
}

void GameServer::keep(Archive& archive) {
    // Players and guilds have no default constructors, so they are made here.
    std::vector<std::string> players;
    std::map<int, std::string> savedGuilds;
    for (const auto& player : _players)
        players.push_back(Archive::pack(*player));
    for (const auto& [id, guild] : guilds)
        savedGuilds[id] = Archive::pack(guild);
    archive("players", players)("guilds", savedGuilds)("accounts", _accounts)("mutes", mutes);
    archive("payments", _payments)("rules", _rules);
    keepStates(archive);
    if (!archive.loading())
        return;
    for (const std::string& saved : players)
        Archive::unpack(saved, addPlayer());
    for (const auto& [id, saved] : savedGuilds) {
        Guild& guild = guilds.try_emplace(id, id, "", "").first->second;
        Archive::unpack(saved, guild);
        for (const auto& [member, rank] : guild.ranks)
            if (Player* player = find(member))
                player->guild = &guild;
    }
}

}  // namespace world
