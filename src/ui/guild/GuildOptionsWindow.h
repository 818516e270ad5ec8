// Leaving or disbanding the guild, and the ways to its permissions and its applicants.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "ui/game/GameSpriteWindow.h"

class GuildOptionsWindow : public GameSpriteWindow {
public:
    explicit GuildOptionsWindow(const Ref<CharacterGuildData>& guild);

private:
    void updateButtons();
    void leave();
    void disband();

    const Ref<CharacterGuildData> _guild;
};
