// The invitations that guilds have sent to the player.
#pragma once

#include "model/guild/GuildInfo.h"
#include "ui/game/GameSpriteWindow.h"

class GuildInvitesWindow : public GameSpriteWindow {
public:
    GuildInvitesWindow();

    void removeGuild(int guildID);

private:
    void setGuilds(std::vector<GuildInfo> guilds);
    void declineAll();

    ListView& list;
    std::vector<GuildInfo> _guilds;
};
