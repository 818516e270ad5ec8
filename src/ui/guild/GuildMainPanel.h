// The guild's first tab: its level, how many members it has, its message, and the ways to all else.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "model/guild/GuildData.h"
#include "ui/guild/GuildMessageBox.h"

class GuildMainPanel : public GameSprite {
public:
    explicit GuildMainPanel(const Ref<CharacterGuildData>& guild);

private:
    void load();
    void showLevel();
    void showMembers();
    void showHallButton();
    void changeRoom();

    const Ref<CharacterGuildData> _guild;
    GuildMessageBox& messageBox;
    // Null until it is loaded. The inventory and the perks window update it.
    Ref<GuildData> _data;
};
