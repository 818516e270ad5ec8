/*
 * Puts two tabs over the same guild data and opens on the decorations. They get only the level,
 * while the items panel shares the data itself.
 */
#include "ui/guild/GuildInventoryWindow.h"

#include "ui/guild/GuildInventoryCosmeticsPanel.h"
#include "ui/guild/GuildInventoryItemsPanel.h"
#include "ui/utility/Tabs.h"

GuildInventoryWindow::GuildInventoryWindow(const Ref<GuildData>& data)
    : GameSpriteWindow("guild/GuildInventoryWindow") {
    placeTabs({{"cosmeticsBtn", [data] { return make<GuildInventoryCosmeticsPanel>(data->level); }},
               {"itemsBtn", [data] { return make<GuildInventoryItemsPanel>(data); }}})
        .select(0);
    listenForClose();
}
