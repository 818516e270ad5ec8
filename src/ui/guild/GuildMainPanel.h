// The guild's first tab: its level, how many members it has, its message, and the ways to all else.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "model/guild/GuildData.h"
#include "ui/guild/GuildMessageBox.h"

class GuildMainPanel : public GameSprite {
public:
    // Loads the details into `data`, which all tabs share.
    GuildMainPanel(const Ref<CharacterGuildData>& guild, const Ref<GuildData>& data);

private:
    void load();
    void showLevel();
    void showMembers();
    void showHallButton();
    void changeRoom();

    const Ref<CharacterGuildData> _guild;
    const Ref<GuildData> _data;
    GuildMessageBox& messageBox;
};
