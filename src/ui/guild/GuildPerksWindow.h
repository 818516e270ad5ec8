// The guild's perks, each with its present and its next rank, to be bought with guild points.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "model/guild/GuildData.h"
#include "ui/game/GameSpriteWindow.h"

class GuildPerksWindow : public GameSpriteWindow {
public:
    // An upgrade changes `data` in place.
    GuildPerksWindow(const Ref<CharacterGuildData>& guild, const Ref<GuildData>& data);

private:
    void showPerks();
    void confirmUpgrade(const GuildPerkRef& perk);
    void upgrade(int perkID);

    const Ref<CharacterGuildData> _guild;
    const Ref<GuildData> _data;
    ListView& list;
};
