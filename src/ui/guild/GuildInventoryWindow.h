// What the guild has for its hall: the decorations that its level unlocks, and the items that it has bought.
#pragma once

#include "model/guild/GuildData.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/guild/GuildOpeners.h"

class GuildInventoryWindow : public GameSpriteWindow, public MembershipBound {
public:
    // Placing an item changes `data` in place.
    explicit GuildInventoryWindow(const Ref<GuildData>& data);
};
