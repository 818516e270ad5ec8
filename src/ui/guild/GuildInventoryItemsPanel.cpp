/*
 * Shows the guild's hall items as clickable icons and sends the player's choices to the server. A
 * click reaches furnish(), whose reply updates the shared guild data, and updateTiles() then reads
 * that data to mark the icons again. The rows themselves are set once, in the constructor.
 */
#include "ui/guild/GuildInventoryItemsPanel.h"

#include "dalcs/GuildDALC.h"
#include "events/item/ItemEvent.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "ui/dialog/Ask.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"

GuildInventoryItemsPanel::GuildInventoryItemsPanel(const Ref<GuildData>& data)
    : GameSprite("guild/GuildInventoryItemsPanel"),
      _data(data),
      list(addItemCells(placeList(itemGrid()))) {
    // The guild data may have no inventory, which gives an empty list.
    ItemDatas stacks = data->inventory ? data->inventory->getItemsByType(ItemRef::ITEM_TYPE_GUILD) : ItemDatas();
    list.setRows(ItemData::sortLoot(std::move(stacks)), [this](const ItemData& stack) { return makeTile(stack); });
    me().addEventListener(CharacterEvent::GUILD_PERMISSIONS_CHANGE, this, &GuildInventoryItemsPanel::updateTiles);
}

Ref<ItemIcon> GuildInventoryItemsPanel::makeTile(const ItemData& stack) {
    // The unchecked cast relies on the constructor, which asks the inventory for guild items only.
    const auto item = boost::static_pointer_cast<GuildItemRef>(stack.itemRef);
    const auto tile = make<ItemIcon>(item, stack.qty, ItemIconOptions{.clickable = true});
    tile->on(ItemEvent::ITEM_SELECT, this, [=, this] { furnish(item->id, item->guildItemType); });
    // Taking an item out sends 0 for the same place, so no separate request is needed.
    tile->on(ItemEvent::ITEM_DESELECT, this, [=, this] { furnish(0, item->guildItemType); });
    markTile(*tile);
    return tile;
}

void GuildInventoryItemsPanel::markTile(ItemIcon& tile) const {
    // Without hall data, nothing counts as being in place.
    const bool inPlace = _data->hallData && _data->hallData->getEquipped(*tile.itemRef());
    // hasGuild() is tested first, because the player may have left and guildData() is used right
    // after it.
    const bool allowed = me().hasGuild() && me().guildData()->hasPermission(Guild::PERMISSION_HALL_COSMETICS);
    // Without the permission the icon offers no action, yet the line below still marks what is in
    // place.
    tile.setItemTooltipType(!allowed  ? ItemTooltip::TYPE_NONE
                            : inPlace ? ItemTooltip::TYPE_DESELECT
                                      : ItemTooltip::TYPE_SELECT);
    tile.playComparison(inPlace ? ItemCompareWidget::COMPARE_EQUIPPED : ItemCompareWidget::COMPARE_EQUAL);
}

void GuildInventoryItemsPanel::updateTiles() {
    // Only rows that already have a tile are visited. makeTile() marks the others when they are
    // made.
    for (ItemIcon* tile : list.madeTiles<ItemIcon>())
        markTile(*tile);
}

void GuildInventoryItemsPanel::furnish(int itemID, int hallPlace) {
    // All tiles are marked again and not just the clicked one, since an item that gave up its
    // place must lose its mark too.
    ask(*this, GuildDALC::doUpdateHallItemType(itemID, hallPlace),
        {.apply = [data = _data](const Message& reply) { data->updateData(reply); },
         .show = [this](const Message&) { updateTiles(); }});
}
