/*
 * Sells one ware in the quantity chosen in the shop window. The row holds the amount and cost of a
 * single unit, and update multiplies both for the icon, the price and the tooltip. Selecting the
 * tile asks for confirmation, sends the purchase and shows what was gained.
 */
#include "ui/fishing/FishingShopItemTile.h"

#include "dalcs/FishingDALC.h"
#include "events/item/ItemEvent.h"
#include "model/character/Character.h"
#include "model/character/Me.h"
#include "model/language/TextKey.h"
#include "model/utility/Numbers.h"
#include "model/utility/Saturated.h"
#include "model/variable/VariableBook.h"
#include "ui/craft/CraftActions.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemOpeners.h"
#include "ui/shop/ShopFrame.h"
#include "ui/shop/Wares.h"

FishingShopItemTile::FishingShopItemTile(const FishingShopItemRef& row)
    : GameItemSprite("fishing/FishingShopItemTile"),
      _row(row),
      icon(place("icon", make<ItemIcon>(row.itemData.itemRef))) {
    // The tile takes the mouse as a whole, so its icon does not react separately.
    setMouseChildren(false);
    setHandCursor(true);
    lightUp(*this, 0.15);
    showText("nameTxt", row.itemData.itemRef->coloredName());
    addEventListener(ItemEvent::ITEM_SELECT, this, &FishingShopItemTile::confirmPurchase);
    // The chosen quantity is read from the shop window, which the tile has only once it is on the stage.
    addEventListener(Event::ADDED_TO_STAGE, this, &FishingShopItemTile::update);
}

int FishingShopItemTile::multiplier() const {
    return ShopFrame::getQty(*this, *_row.itemData.itemRef);
}

void FishingShopItemTile::update() {
    const Ref<ItemRef>& item = _row.itemData.itemRef;
    // Multiplied as a double, so that a large product cannot overflow before it is brought into
    // the range of an int. A row of 5 with a multiplier of 10 gives 50.
    const int qty = Util::saturated(double(_row.itemData.qty) * multiplier());
    icon.setQty(qty);
    showText("costTxt", Util::numberFormat(double(_row.cost) * multiplier()));
    setItemTooltip(item,
                   {.qty = qty, .type = getBuyAction(*item), .target = &part<DisplayObject>("bg"), .trigger = false});
}

void FishingShopItemTile::confirmPurchase() {
    const Ref<ItemRef>& currency = VariableBook::fishingShopItem();
    const std::string question =
        getPurchaseQuestion(_row.itemData.itemRef->coloredName(), icon.qty(), double(_row.cost) * multiplier(),
                            currency ? currency->name() : "");
    const auto receive = [](const Message& reply) {
        me().applyItemChanges(reply);
        showGainedItems(reply.get(wire::ITEM_ADDED));
    };
    // Fixes the multiplier when the question is put, so a later change of the quantity does not
    // alter what was agreed. The server gets units, not pieces: 10 in the example of 50 pieces.
    confirm(this, question, [=, this, units = multiplier()] {
        ask(*this, FishingDALC::doItemPurchase(_row.id, units), {.disable = false, .apply = receive});
    });
}
