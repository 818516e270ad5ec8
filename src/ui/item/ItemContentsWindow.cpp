/*
 * Shows the contents of an item as a grid of tiles, with its odds and, if it is for sale, a price
 * and a way to buy. The constructor sets up the parts and listens to the character; created() then
 * asks the server, whose reply reaches showContents and becomes the tiles. A change of the
 * inventory renews both the marks on the tiles and the price, and a new shop rotation renews the
 * price. The button and the forward input share buy().
 */
#include "ui/item/ItemContentsWindow.h"

#include "dalcs/MerchantDALC.h"
#include "model/character/Character.h"
#include "model/consumable/ConsumableRef.h"
#include "model/currency/CurrencyRef.h"
#include "model/fernwick/AnalyticsNames.h"
#include "model/language/LanguageLink.h"
#include "model/probability/ProbabilityRef.h"
#include "model/tutorial/TutorialState.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterInfoListWindow.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/TextFields.h"
#include "ui/item/ItemPurchase.h"
#include "ui/shop/Wares.h"

// The item must not be null, since it is read at once to settle whether it is for sale.
ItemContentsWindow::ItemContentsWindow(const Ref<ItemRef>& item, int qty, const Ref<Object>& data, bool purchaseable)
    : GameSpriteWindow("item/ItemContentsWindow"),
      _item(item),
      _box(dynamic_cast<const ConsumableRef*>(item.get())),
      _qty(qty),
      _data(data),
      _forSale(purchaseable && item->getPurchasable()) {
    Util::verticalAlignTextfield(part<TextField>("descTxt"), _box ? Util::parseString(_box->summary()) : "");
    showPart("probabilityBtn", item->probabilityRef != nullptr);
    for (const char* name : {"buyBtn", "costBG", "costTxt", "goldIcon", "creditsIcon", "honorIcon"})
        showPart(name, _forSale);
    onPress("probabilityBtn", &ItemContentsWindow::showOdds);
    onPress("buyBtn", &ItemContentsWindow::buy);
    listenForClose();
    // Hiding the button does not stop the forward input, so that is connected only if there is
    // something to buy.
    if (_forSale)
        listenForForward(this, &ItemContentsWindow::buy);
    me().addEventListener(CharacterEvent::SHOP_ROTATION_ID_CHANGE, this, &ItemContentsWindow::updateCost);
    // This may fire before the server has replied. There are no tiles to mark then, which is why
    // showContents calls updateTiles itself.
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &ItemContentsWindow::updateTiles);
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &ItemContentsWindow::updateCost);
    updateCost();
}

void ItemContentsWindow::created() {
    GameSpriteWindow::created();
    ask(*this, MerchantDALC::doItemContents(_item->id, _item->itemType),
        {.show = [this](const Message& reply) { showContents(ItemData::listFromMessage(reply)); }});
}

void ItemContentsWindow::showContents(const ItemDatas& contents) {
    for (const auto& [item, qty] : contents) {
        // A box that does not display quantities shows 1 on its tiles, so a content of 5 appears
        // as 1. An item that is no box shows the real number.
        _tiles.push_back(make<ItemIcon>(item, !_box || _box->displayQty ? qty : 1,
                                        ItemIconOptions{.clickable = true, .loaded = false}));
        if (!_box || _box->displayCompare)
            _tiles.back()->showComparison();
    }
    list.setTiles(_tiles);
    updateTiles();
}

void ItemContentsWindow::updateTiles() {
    // Ownership is marked only for a box that asks for it; an item that is no box gets no marks.
    if (!_box || _box->displayUnlocked)
        return;
    for (const Ref<ItemIcon>& tile : _tiles)
        for (const Ref<ItemRef>& item : {tile->itemRef(), tile->itemRef()->assetsSource()})
            if (item && me().hasOwnedItem(*item))
                tile->setSelected();
}

void ItemContentsWindow::updateCost() {
    // The constructor and the listeners call this for every window. Without the check, showPart
    // could bring back an icon that the constructor has hidden.
    if (!_forSale)
        return;
    const WarePrice price = getWarePrice(*_item, _qty, _data);
    showPart("goldIcon", price.currencyID == CurrencyRef::CURRENCY_GOLD);
    showPart("creditsIcon", price.currencyID == CurrencyRef::CURRENCY_CREDITS);
    showPart("honorIcon", price.currencyID == CurrencyRef::CURRENCY_HONOR);
    showText("costTxt", price.text);
    Util::setObjectEnabled(&part<DisplayObject>("buyBtn"), _item->allowPurchase());
}

void ItemContentsWindow::buy() {
    // Repeats the test that disables the button, because the forward input gets here without it.
    if (!_item->allowPurchase())
        return;
    if (buyForMoney(*_item))
        return;
    confirmItemPurchase(_item, {.context = ECONOMY_CONTEXT_SHOP, .qty = _qty, .data = _data});
    checkTutorialChanges();
}

void ItemContentsWindow::showOdds() {
    // The odds are read without a check for null; this relies on the button being hidden for an
    // item that has none.
    CharacterInfoData odds{.name = lang::UI_ODDS(), .offset = 60, .colorName = 0xFFFFFF};
    // A row without a rarity has no name to show and is left out.
    for (const ProbabilityRarityRef& row : _item->probabilityRef->rarities)
        if (row.rarityRef)
            odds.addValue(row.rarityRef->coloredName(), Util::numberFormat(row.perc) + "%");
    DialogManager::showDialog(make<CharacterInfoListWindow>(std::vector{odds}, _item->name()));
}
