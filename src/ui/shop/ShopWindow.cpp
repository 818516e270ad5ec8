/*
 * Puts the item shop together and starts what depends on its being shown. The constructor makes
 * the tabs before it selects one and updates. The tutorial's tab is chosen when the window is
 * added and when it begins to scroll in, but the panel points at the item only after the
 * scrolling.
 */
#include "ui/shop/ShopWindow.h"

#include "com/harrowfen/AndroidIAB.h"
#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/platform/AppInfo.h"
#include "model/shop/ShopBook.h"
#include "model/utility/Numbers.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/shop/ShopPanel.h"
#include "ui/tutorial/Tutorial.h"

ShopWindow::ShopWindow() : ShopFrame("shop/ShopWindow") {
    std::vector<Ref<ShopTabRef>> rows = ShopBook::tabs();
    // Null stands for the first tab, which moves each tab of the book up by one index.
    rows.insert(rows.begin(), nullptr);
    std::vector<std::string> names;
    for (const Ref<ShopTabRef>& row : rows)
        names.push_back(row ? row->name : lang::SHOP_TAB_PRIMARY_NAME());
    createTabs(names, [rows](int index) { return make<ShopPanel>(rows[index]); });
    setTab();
    update();
    me().on(CharacterEvent::SHOP_ROTATION_ID_CHANGE, this, [this] { update(); });
    on(Event::ADDED_TO_STAGE, this, [this] { onShown(); });
    on(TweenEvent::SCROLL_IN_START, this, [this] { checkTutorial(true); });
    on(TweenEvent::SCROLL_IN_COMPLETE, this, [this] { checkTutorial(false); });
}

void ShopWindow::onShown() {
    // Lets the steps below run only the first time that the window is shown.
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
    // A tab with the ID 2 is at index 3, behind the first tab that the constructor added.
    if (const auto tab = std::ranges::find_if(rows, &ShopTabRef::hasTutorialShopItem); tab != rows.end())
        setTab((*tab)->id + 1);
    if (!scrolling)
        panel(_tabs->selected())->checkTutorial();
}

ShopPanel* ShopWindow::panel(int index) const {
    // The cast holds because the callback given to createTabs() makes nothing but ShopPanels.
    return static_cast<ShopPanel*>(_tabs->panel(index));
}
