// The window of the guild war. An entry costs badges and brings a list of opponents from other guilds.
#pragma once

#include "ui/event/GuildEventWindow.h"
#include "ui/guild/GuildOpeners.h"

class GvGEventWindow : public GuildEventWindow, public MembershipBound {
public:
    GvGEventWindow();

private:
    void play() override { doEventEnter(false); }
    void doEventEnter(bool confirmed);
};
