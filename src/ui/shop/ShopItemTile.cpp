/*
 * Draws one ware with its name, icon, price and sale marks. setItem() changes only the item and
 * its name and drops the icon; update() works out everything that depends on price and quantity,
 * and loadAssets() makes the icon. A change of item therefore needs an update() afterwards, and a
 * loadAssets() to have an icon again.
 */
#include "ui/shop/ShopItemTile.h"

#include "model/currency/CurrencyRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "runtime/text/Utf.h"
#include "ui/display/TextFields.h"
#include "ui/item/ItemIcon.h"
#include "ui/shop/ShopWindow.h"
#include "ui/shop/Wares.h"

namespace {

// Serves both the price and its "raw" part, which must have the same three parts inside. A
// currency other than gold and credits shows neither icon.
void showAmount(const Sprite& amount, int currencyID, const std::string& html) {
    amount.part<DisplayObject>("goldIcon").setVisible(currencyID == CurrencyRef::CURRENCY_GOLD);
    amount.part<DisplayObject>("creditsIcon").setVisible(currencyID == CurrencyRef::CURRENCY_CREDITS);
    Util::fitText(amount.part<TextField>("costTxt"), html);
}

ItemTooltip::Type shopAction(const ItemRef& item) {
    return getShopAdFlag(item) ? ItemTooltip::TYPE_AD : getBuyAction(item);
}

}  // namespace

ShopItemTile::ShopItemTile(const Ref<ItemRef>& item, const std::string& layout) : GameItemSprite(layout) {
    setMouseChildren(false);
    setHandCursor(true);
    lightUp(*this, 0.15);
    setRibbonText(lang::UI_SALE());
    setItem(item);
    ShopItemTile::update();
}

void ShopItemTile::setItem(const Ref<ItemRef>& item) {
    _item = item;
    // loadAssets() does nothing while an icon is set, so null is what lets it make one for the new
    // item.
    _icon = nullptr;
    clearPlace("icon");
    showText("nameTxt", item ? item->coloredName() : "");
}

void ShopItemTile::setRibbonText(const std::string& text) {
    showText(part<Sprite>("ribbon").part<TextField>("ribbonTxt"), toUpper(text));
}

void ShopItemTile::loadAssets() {
    if (_item && !_icon)
        _icon = &place("icon", make<ItemIcon>(_item, ShopFrame::getQty(*this, *_item)));
}

void ShopItemTile::update() {
    const int qty = _item ? ShopFrame::getQty(*this, *_item) : 0;
    // Without an item the default price has a mult of 1. That makes onSale false before the item
    // is looked at, so null is not dereferenced there.
    const WarePrice cost = _item ? getWarePrice(*_item, qty) : WarePrice();
    // What an advert pays for is free, sale or not.
    const bool onSale = cost.mult != 1 && !getShopAdFlag(*_item);
    for (const char* mark : {"shine", "ribbon", "percentageTxt"})
        showPart(mark, onSale);
    price.setVisible(bool(_item));
    if (!_item)
        return clearItemTooltip();
    // A mult of 0.75 gives (1 - 0.75) * 100, a discount of 25.
    if (onSale)
        showText("percentageTxt", lang::UI_SHOP_DISCOUNT({roundHalfUp((1 - cost.mult) * 100)}, true));
    showPrice(qty, cost);
    setItemTooltip(_item, {.qty = qty, .type = shopAction(*_item), .target = &part<DisplayObject>("bg")});
    if (_icon)
        _icon->setQty(qty);
}

// Needs an item. Adverts and wares sold for money put their text into "otherCostTxt" and blank the
// amount; all others do the reverse.
void ShopItemTile::showPrice(int qty, const WarePrice& cost) {
    const bool advert = getShopAdFlag(*_item), plain = advert || cost.currencyID == 0, onSale = cost.mult != 1;
    Util::fitText(price.part<TextField>("otherCostTxt"), advert  ? lang::SHOP_AD_ITEM_COST_NAME()
                                                         : plain ? cost.text
                                                                 : "");
    Sprite& raw = price.part<Sprite>("raw");
    raw.setVisible(onSale && !plain);
    if (plain)
        return showAmount(price, 0, {});
    TextField& costTxt = price.part<TextField>("costTxt");
    // In a sale the amount must end where the list price begins: with that at x = 90 and the
    // amount at x = 20, it gets a width of 70.
    costTxt.setWidth((onSale ? raw.x() : price.part<TextField>("otherCostTxt").width()) - costTxt.x());
    showAmount(price, cost.currencyID, cost.text);
    // Honor falls to the gold price here, but that stays hidden because getWarePrice() gives honor
    // a mult of 1.
    const int listed = cost.currencyID == CurrencyRef::CURRENCY_CREDITS ? _item->costCreditsRaw : _item->costGoldRaw;
    showAmount(raw, cost.currencyID, Util::numberFormat(double(listed) * qty));
    DisplayObject& redLine = raw.part<DisplayObject>("redLine");
    // The text has to be set before it is measured; one that is 40 wide gets a line of 49.
    redLine.setWidth(raw.part<TextField>("costTxt").textWidth() + 9);
    raw.addChild(&redLine);
}
