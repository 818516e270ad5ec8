// A row of services to buy. If they refill a currency, a button lists what the player already owns for that.
#pragma once

#include "model/item/ItemData.h"
#include "model/service/ServiceRef.h"
#include "ui/payment/OfferTile.h"
#include "ui/utility/ListView.h"

class ServicePanel : public GameSprite {
public:
    explicit ServicePanel(const std::vector<Ref<ServiceRef>>& services, const Ref<ServiceRef>& highlighted = {});

private:
    Ref<OfferTile> makeTile(const Ref<ServiceRef>& service);
    ItemDatas consumables() const;
    void update() override;

    // The currency that the services refill; -1 for none.
    const int _currencyID;
    ListView& list = placeList({.rowHeight = OfferTile::PITCH, .horizontal = true});
};
