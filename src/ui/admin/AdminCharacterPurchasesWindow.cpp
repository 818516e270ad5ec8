/*
 * Supplies the two steps that LatestListWindow leaves to it: the request for up to `limit`
 * purchases, and the rows made from the reply. The delivered items come with each purchase, so
 * opening a row needs no further request.
 */
#include "ui/admin/AdminCharacterPurchasesWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/language/TextKey.h"
#include "ui/admin/ItemPurchaseTile.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemOpeners.h"

namespace {

void showDelivery(const ItemDatas& items) {
    if (items.empty())
        showError("admin_purchase_blank"_text());
    else
        showItems(items, {.compare = false, .name = "admin_items_received"_text()});
}

}  // namespace

AdminCharacterPurchasesWindow::AdminCharacterPurchasesWindow(int charID)
    : LatestListWindow("admin/AdminCharacterPurchasesWindow", 84),
      _charID(charID) {
    showText("nameTxt", "admin_purchases"_text());
}

Ref<Request> AdminCharacterPurchasesWindow::requestRows(int limit) const {
    return AdminDALC::doCharacterPurchases(_charID, limit);
}

void AdminCharacterPurchasesWindow::showRows(const Message& reply) {
    list.setRows(CharacterPurchaseData::listFromMessage(reply), [this](const CharacterPurchaseData& purchase) {
        auto tile = make<ItemPurchaseTile>(purchase);
        // Copies the items into the handler, as the purchase itself need not outlive setRows.
        tile->on(Event::SELECT, this, [items = purchase.itemsAdded] { showDelivery(items); });
        return tile;
    });
}
