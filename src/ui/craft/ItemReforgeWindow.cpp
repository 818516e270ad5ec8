#include "ui/craft/ItemReforgeWindow.h"

#include "model/language/TextKey.h"
#include "ui/craft/ItemConversionTile.h"

ItemReforgeWindow::ItemReforgeWindow(const Ref<ItemRef>& item) : GameSpriteWindow("craft/ConversionWindow") {
    showText("nameTxt", "ui_reforge"_text());
    showText("descTxt", "ui_select_item_reforge"_text({item->coloredName()}));

    std::vector<Ref<ItemRef>> targets = item->getReforgeableItems();
    std::erase(targets, nullptr);
    placeList(RecipeTile::listOptions()).setRows(targets, [item](const Ref<ItemRef>& target) {
        return make<ItemReforgeTile>(item, target);
    });
    listenForClose();
}
