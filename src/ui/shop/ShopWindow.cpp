#include "ui/shop/ShopWindow.h"

#include "com/harrowfen/AndroidIAB.h"
#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/platform/AppInfo.h"
#include "model/shop/ShopBook.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/shop/ShopPanel.h"
#include "ui/tutorial/Tutorial.h"

ShopWindow::ShopWindow() : GameSpriteWindow("shop/ShopWindow") {
    listenForClose();
    createDropdown();
    createTabs();
    setTab();
    update();
    me().on(CharacterEvent::SHOP_ROTATION_ID_CHANGE, this, [this] { update(); });
    _saleChange->on(Event::COMPLETE, this, [this] {
        panel(0)->createTiles();
        update();
        awaitSaleChange();
    });
    awaitSaleChange();
    on(Event::ADDED_TO_STAGE, this, [this] { onShown(); });
    on(TweenEvent::SCROLL_IN_START, this, [this] { checkTutorial(true); });
    on(TweenEvent::SCROLL_IN_COMPLETE, this, [this] { checkTutorial(false); });
}

// More tabs than the row has room for become narrower.
void ShopWindow::createTabs() {
    std::vector<Ref<ShopTabRef>> rows = ShopBook::tabs();
    rows.insert(rows.begin(), nullptr);
    Sprite& row = place("tabs", make<Sprite>());
    std::vector<Tab> tabs;
    std::vector<Button*> buttons;
    for (const Ref<ShopTabRef>& tabRef : rows) {
        Sprite* tab = row.addChild(make<Sprite>("shop/ShopTab"));
        const int index = int(tabs.size());
        tab->setX(index * tab->box().width);
        Button& button = tab->part<Button>("tabBtn");
        showText(button, tabRef ? tabRef->name : lang::SHOP_TAB_PRIMARY_NAME());
        onPress(button, [=, this] { _tabs->press(index); });
        buttons.push_back(&button);
        tabs.push_back({.button = {}, .makePanel = [tabRef] { return make<ShopPanel>(tabRef); }});
    }
    row.setScaleX(std::min(1.0, part<DisplayObject>("tabs").width() / row.width()));
    _tabs = make<Tabs>(tabs, buttons, &part<DisplayObject>("panel"));
    // A new panel learns the chosen quantity only once it stands in the window.
    _tabs->on(Event::CHANGE, this, [this] { panel(_tabs->selected())->update(); });
}

void ShopWindow::createDropdown() {
    std::vector<DropdownObject> choices;
    for (const int qty : VariableBook::shopQuantities())
        choices.push_back({lang::UI_NUMBER_MULTIPLIER({Util::numberFormat(qty)})});
    _dropdown = &place("quantity", make<Dropdown>(lang::UI_QUANTITY(), choices));
    _dropdown->on(Event::CHANGE, this, [this] { update(); });
}

int ShopWindow::getQty(const DisplayObject& tile, const ItemRef& item) {
    const ShopWindow* shop = item.allowQty ? tile.ancestor<ShopWindow>() : nullptr;
    const int index = shop ? shop->_dropdown->selectedIndex() : -1;
    return index >= 0 && index < std::ssize(VariableBook::shopQuantities()) ? VariableBook::shopQuantities()[index] : 1;
}

void ShopWindow::update() {
    for (int index = 0; index < _tabs->count(); ++index)
        if (ShopPanel* made = panel(index))
            made->update();
}

void ShopWindow::awaitSaleChange() {
    if (const double milliseconds = ShopBook::getSaleChangeMilliseconds(); milliseconds > 0)
        _saleChange->setMillisecondsLeft(milliseconds);
}

void ShopWindow::onShown() {
    off(Event::ADDED_TO_STAGE, this);
    checkTutorial(true);
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID &&
        PaymentBook::getFirstPaymentByType(PaymentRef::PAYMENT_TYPE_ITEM))
        AndroidIAB::androidIAB().loadPlayerInventory();
    replayPurchase(PaymentRef::PAYMENT_TYPE_ITEM);
}

void ShopWindow::checkTutorial(bool scrolling) {
    if (Tutorial::hasPopup() || !stage() || Tutorial::getState(Tutorial::SHOP_ITEM_TILE))
        return;
    const std::vector<Ref<ShopTabRef>> rows = ShopBook::tabs();
    if (const auto tab = std::ranges::find_if(rows, &ShopTabRef::hasTutorialShopItem); tab != rows.end())
        setTab((*tab)->id + 1);
    if (!scrolling)
        panel(_tabs->selected())->checkTutorial();
}

ShopPanel* ShopWindow::panel(int index) const {
    return static_cast<ShopPanel*>(_tabs->panel(index));
}
