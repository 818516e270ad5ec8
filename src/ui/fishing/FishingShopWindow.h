// The shop at the shore, which takes only its own currency.
#pragma once

#include "ui/shop/ShopFrame.h"

class FishingShopWindow : public ShopFrame {
public:
    FishingShopWindow();

    void update() override;
};
