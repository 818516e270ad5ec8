// The guild's hall items. Those who may edit the hall put them into their places and take them out again.
#pragma once

#include "model/guild/GuildData.h"
#include "ui/game/GameSprite.h"

class ItemIcon;

class GuildInventoryItemsPanel : public GameSprite {
public:
    explicit GuildInventoryItemsPanel(const Ref<GuildData>& data);

private:
    Ref<ItemIcon> makeTile(const ItemData& stack);
    void markTile(ItemIcon& tile) const;
    void updateTiles();
    // Item 0 empties the place.
    void furnish(int itemID, int hallPlace);

    const Ref<GuildData> _data;
    ListView& list;
};
