// The guild's tab of what honor buys. Buying itself is the tooltip's action; the tab reloads the honor after it.
#pragma once

#include "ui/game/GameSprite.h"

class Dropdown;

class GuildShopPanel : public GameSprite {
public:
    GuildShopPanel();

private:
    void load();
    void showOffers();

    ListView& list;
    Dropdown& qtyDropdown;
    // Empty until the first reply.
    std::optional<int> _guildLevel;
};
