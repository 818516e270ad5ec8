/*
 * Gives a promotion its tap. An item takes precedence and gets a tooltip, which update() sets for
 * the current quantity; the tab of the services is used only without an item.
 */
#include "ui/shop/ShopPromoObject.h"

#include "ui/service/ServiceOpeners.h"
#include "ui/shop/ShopWindow.h"
#include "ui/shop/Wares.h"
#include "ui/utility/Panel.h"

ShopPromoObject::ShopPromoObject(const Ref<ShopPromoRef>& promo, Point size)
    : PromoObject(promo, size),
      _item(promo->itemRef) {
    if (!_item && promo->serviceTab)
        onPress(*this, [tab = *promo->serviceTab] { showServices(tab); });
    ShopPromoObject::update();
}

void ShopPromoObject::update() {
    if (_item)
        setItemTooltip(_item,
                       {.qty = ShopFrame::getQty(*this, *_item), .type = getBuyAction(*_item), .target = &panel()});
}
