// A page of the shop's carousel. It sells an item, or leads to a tab of the services, or is just a picture.
#pragma once

#include "model/item/ItemRef.h"
#include "model/promo/PromoRef.h"
#include "model/service/ServiceTab.h"

class ShopPromoRef : public PromoRef {
public:
    ShopPromoRef(int id, const XMLReader& row)
        : PromoRef(id, row),
          itemRef(row["type"].exists() ? ItemRef::fromXml(row) : nullptr),
          serviceTab(row["serviceTab"].text().empty() ? std::nullopt
                                                      : std::optional(getServiceTab(row["serviceTab"].text()))) {}

    const Ref<ItemRef> itemRef;
    const std::optional<ServiceTab> serviceTab;
};
