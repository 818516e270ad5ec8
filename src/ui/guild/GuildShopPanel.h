// The guild's tab of what honor buys. Buying itself is the tooltip's action; the tab reloads the honor after it.
#pragma once

#include "ui/game/GameSprite.h"

class Dropdown;
class GuildData;

class GuildShopPanel : public GameSprite {
public:
    // A purchase changes `data`, which all tabs share.
    explicit GuildShopPanel(const Ref<GuildData>& data);

private:
    void load();
    void showOffers();

    const Ref<GuildData> _data;
    ListView& list;
    Dropdown& qtyDropdown;
    // Empty until the first reply.
    std::optional<int> _guildLevel;
};
