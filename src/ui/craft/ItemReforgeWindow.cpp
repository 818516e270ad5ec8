/*
 * Fills a list with one ItemReforgeTile for each possible target and refreshes the tiles made so
 * far through followBag().
 */
#include "ui/craft/ItemReforgeWindow.h"

#include "model/language/LanguageLink.h"
#include "ui/craft/CraftActions.h"
#include "ui/craft/ItemConversionTile.h"

ItemReforgeWindow::ItemReforgeWindow(const Ref<ItemRef>& item) : GameSpriteWindow("craft/ConversionWindow") {
    showText("nameTxt", lang::UI_REFORGE());
    showText("descTxt", lang::UI_SELECT_ITEM_REFORGE({item->coloredName()}));

    std::vector<Ref<ItemRef>> targets = item->getReforgeableItems();
    // Null targets must go before the rows are made, because the tile's constructor dereferences
    // its target.
    std::erase(targets, nullptr);
    ListView& list = placeList(RecipeTile::listOptions());
    list.setRows(targets, [item](const Ref<ItemRef>& target) { return make<ItemReforgeTile>(item, target); });
    followBag(this, [&list] { RecipeTile::updateAll(list); });
    listenForClose();
}
