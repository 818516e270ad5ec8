// The player's guild, in four tabs.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/guild/GuildOpeners.h"

class GuildWindow : public GameSpriteWindow, public MembershipBound {
public:
    enum TabID : int { TAB_MAIN, TAB_MEMBERS, TAB_SHOP, TAB_EVENTS };

    // The player must have a guild.
    explicit GuildWindow(int tab = TAB_MAIN, bool scroll = true);
};
