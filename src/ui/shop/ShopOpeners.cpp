/*
 * Opens the shop as a feature window, or resets an open one's tab.
 */
#include "ui/shop/ShopOpeners.h"

#include "hub/Features.h"
#include "ui/shop/ShopWindow.h"

void showShopWindow() {
    showFeatureWindow<ShopWindow>(Feature::SHOP, nullptr);
}

void showShopFirstTab() {
    if (auto* shop = DialogManager::find<ShopWindow>())
        shop->setTab();
}
