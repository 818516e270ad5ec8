// The catalogue of the hall's decorations. Those above the guild's level keep their names and pictures secret.
#pragma once

#include "ui/game/GameSprite.h"

class GuildInventoryCosmeticsPanel : public GameSprite {
public:
    explicit GuildInventoryCosmeticsPanel(int guildLevel);
};
