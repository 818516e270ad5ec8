/*
 * Keeps the icon's quantity in step with the typed number, so the icon holds the value that the
 * tile reports.
 */
#include "ui/admin/ItemAdjustTile.h"

#include "ui/admin/AdminToolWindow.h"

ItemAdjustTile::ItemAdjustTile(const Ref<ItemRef>& item)
    : GameSpriteContainer("admin/ItemAdjustTile"),
      icon(place("item", make<ItemIcon>(item, 0, ItemIconOptions{.clickable = true}))) {
    showText("nameTxt", item->coloredName());
    quantityTxt.setText("1");
    quantityTxt.addEventListener(Event::CHANGE, this, &ItemAdjustTile::onChange);
    onPress("removeBtn", [this] { dispatchEvent(Event::SELECT); });
    // The icon was made with 0, and this brings it to the 1 entered above.
    onChange();
}

void ItemAdjustTile::onChange() {
    icon.setQty(readWholeNumber(quantityTxt), true, true);
}
