// The window of an event in which the player's guild is ranked too: the guild war and the expedition. The layout
// includes event/GuildEventBody.
#pragma once

#include "ui/event/EventWindow.h"

// Shows why an entry was refused. The refusal of a first entry is a question, whether the player wants to take part for
// this guild; `confirmed` runs on a yes.
void showGuildEntryRefusal(GameScreen& window, int errorCode, std::function<void()> confirmed);

class GuildEventWindow : public EventWindow {
protected:
    explicit GuildEventWindow(const EventDescription& description, const WindowOptions& options = {});

    void showStats() override;
    // Also refuses during a dungeon run or a battle.
    bool allowEnter() const override;

private:
    void showGuildRewards();

    // The guild's standing, which is pressed as a whole.
    Sprite& guildBG = part<Sprite>("guildBG");
};
