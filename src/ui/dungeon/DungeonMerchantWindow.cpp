/*
 * Sells the first stack of a merchant's object at the price of a service found through the ware's
 * rarity. A purchase runs in stages: act() asks for confirmation, the confirmed callback notes the
 * order and activates the object, and reportSale() later reports that order. Without a service the
 * button is disabled and no cost is written.
 */
#include "ui/dungeon/DungeonMerchantWindow.h"

#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/fernwick/AnalyticsNames.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityRef.h"
#include "model/service/ServiceRef.h"
#include "model/shop/ShopBook.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/item/ItemIcon.h"
#include "ui/shop/Wares.h"

// The object must bring at least one item. _service is built from _offer, so _offer has to stay
// declared before it in the header.
DungeonMerchantWindow::DungeonMerchantWindow(Dungeon& dungeon, DungeonObject& object)
    : DungeonObjectWindow("dungeon/DungeonMerchantWindow", dungeon, object),
      _offer(object.items.front()),
      _service(_offer.itemRef->rarityRef() ? _offer.itemRef->rarityRef()->merchantServiceRef() : nullptr) {
    showText("nameTxt", lang::DUNGEON_MERCHANT_NAME());
    showText("descTxt", lang::DUNGEON_MERCHANT_DESC({_offer.itemRef->coloredName()}));
    showText("costLabelTxt", Util::formatLabel(lang::UI_COST()));
    place("item", make<ItemIcon>(_offer.itemRef, _offer.qty, ItemIconOptions{.clickable = true})).showComparison();
    Util::setObjectEnabled(&part<DisplayObject>("actionBtn"), bool(_service));
    // Whether the ware is on sale depends on the shop rotation, so a new rotation writes the price
    // again.
    me().addEventListener(CharacterEvent::SHOP_ROTATION_ID_CHANGE, this, &DungeonMerchantWindow::update);
    update();
}

void DungeonMerchantWindow::update() {
    const int currency = _service ? _service->getCostCurrencyID() : 0;
    showPart("goldIcon", currency == CurrencyRef::CURRENCY_GOLD);
    showPart("creditsIcon", currency == CurrencyRef::CURRENCY_CREDITS);
    if (!_service)
        return;
    const std::string price = Util::numberFormat(double(_service->getCost(currency)));
    // The sale only decides the colour here; the amount is whatever getCost() returns.
    const bool onSale = bool(ShopBook::getItemSaleRef(*_service, me().shopRotationID()));
    showText("costTxt", onSale ? Util::parseString(Util::numberColor(price)) : price);
}

void DungeonMerchantWindow::act() {
    const auto buy = [this](const Purchase& purchase) {
        AudioManager::playSoundLink(SoundRef::PURCHASE);
        // Noted before the activation, so that the order is already there when the items arrive
        // and reportSale() is called.
        _order = purchase;
        activate({purchase.currencyID, purchase.currencyCost}, false, true);
    };
    const auto question = [this](const Purchase& price) {
        return getPurchaseQuestion(_offer.itemRef->coloredName(), 1, price.currencyCost,
                                   CurrencyRef::getCurrencyName(price.currencyID));
    };
    confirmItemPurchase(_service,
                        {.context = ECONOMY_CONTEXT_DUNGEON, .question = question, .owner = this, .confirm = buy});
}

void DungeonMerchantWindow::reportSale() {
    // The exchange empties the order, so a second call, or items that come without an order,
    // report nothing.
    if (const std::optional<Purchase> order = std::exchange(_order, std::nullopt))
        reportCreditsPurchase(*order);
}
