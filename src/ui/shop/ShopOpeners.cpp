#include "ui/shop/ShopOpeners.h"

#include "ui/dialog/Dialogs.h"

void showShopWindow() {
    showNotYet();
}

void showShopFirstTab() {}
