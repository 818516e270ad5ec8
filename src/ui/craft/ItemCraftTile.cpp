/*
 * Shows one cost as an icon with a quantity and colours it by whether the player has enough. The
 * constructor fixes the item and the amount needed, while update() reads the owned quantity afresh
 * and can be called again whenever it changes.
 */
#include "ui/craft/ItemCraftTile.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"

// The scaled amount is cut to a whole number, so 5 pieces at a multiplier of 0.5 need 2.
ItemCraftTile::ItemCraftTile(const ItemData& required, bool locked, double multiplier, Layout layout)
    : GameSprite(layout == NARROW ? "craft/ItemCraftTileNarrow" : "craft/ItemCraftTile"),
      _item(required.itemRef),
      _required(std::trunc(required.qty * multiplier)),
      _locked(locked),
      icon(place("item", make<ItemIcon>(_item, -1, ItemIconOptions{.clickable = true}))) {
    if (_item && _item->itemType == ItemRef::ITEM_TYPE_FAMILIAR)
        icon.setItemTooltipType(ItemTooltip::TYPE_VIEW);
    update();
}

void ItemCraftTile::update() {
    const int owned = _item ? me().getItemQty(*_item) : 0;
    // A locked cost counts as met, so that neither dimming nor the low colour gives a hint about
    // it.
    const bool met = _locked || owned >= _required;
    // An item that no book has is a mystery, too.
    const bool unknown = _locked || !_item;

    icon.setQty(_locked ? 0 : owned, true);
    icon.setHidden(unknown ? ItemIcon::MYSTERY : _item->isHidden() ? ItemIcon::SILHOUETTE : ItemIcon::KNOWN);
    Util::adjustColor(&icon, met ? 0 : 0.5);
    showText("qtyTxt", Util::colorString(_locked ? lang::UI_QUESTION_MARK() : Util::numberFormat(_required, true, true),
                                         met ? Util::COLOR_MEDIUM : Util::COLOR_LOW));
}
