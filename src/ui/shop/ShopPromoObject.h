// A page of the shop's carousel: it sells its item through the tooltip, or opens a tab of the services.
#pragma once

#include "model/shop/ShopPromoRef.h"
#include "ui/promo/PromoObject.h"

class ShopPromoObject : public PromoObject {
public:
    ShopPromoObject(const Ref<ShopPromoRef>& promo, Point size);

    void update() override;

private:
    const Ref<ItemRef> _item;
};
