/*
 * Fills a purchase row once from its record and makes the whole row one button.
 */
#include "ui/admin/ItemPurchaseTile.h"

#include "model/utility/Numbers.h"
#include "ui/item/ItemIcon.h"

ItemPurchaseTile::ItemPurchaseTile(const CharacterPurchaseData& purchase) : GameItemSprite("admin/ItemPurchaseTile") {
    const auto& [item, qty] = purchase.itemData;
    place("item", make<ItemIcon>(item, qty));
    setItemTooltip(item, {.qty = qty, .type = ItemTooltip::TYPE_NONE});
    // A purchase may come without an item; its row then shows a question mark.
    showText("nameTxt", item ? item->coloredName() : "?");
    showText("dateTxt", purchase.createDate.text());
    showCost(purchase);

    setHandCursor(true);
    // Keeps the mouse from the parts inside, so that the row itself takes the press.
    setMouseChildren(false);
    lightUp(*this, 0.15);
    onPress(*this, [this] { dispatchEvent(Event::SELECT); });
}

// One currency is shown: credits before honor, and honor before gold.
void ItemPurchaseTile::showCost(const CharacterPurchaseData& purchase) {
    // With 0 credits, 50 honor and 200 gold, the row shows 50 honor. If nothing was spent, it
    // shows 0 gold.
    const auto [icon, cost] = purchase.creditsSpent > 0 ? std::pair("creditsIcon", purchase.creditsSpent)
                              : purchase.honorSpent > 0 ? std::pair("honorIcon", purchase.honorSpent)
                                                        : std::pair("goldIcon", purchase.goldSpent);
    showPart(icon, true);
    showText("costTxt", Util::numberFormat(cost));
}
