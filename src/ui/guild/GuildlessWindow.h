// The three ways into a guild: an invitation, an application, or founding one.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/guild/GuildOpeners.h"

class GuildlessWindow : public GameSpriteWindow, public MembershipBound {
public:
    explicit GuildlessWindow(bool scroll = true);
};
