// The packs of credits that the platform's store sells, with the way to the offer wall in front where there is one.
#pragma once

#include "model/payment/PaymentData.h"
#include "ui/payment/OfferTile.h"
#include "ui/utility/ListView.h"

class PaymentCreditsPanel : public GameSprite {
public:
    PaymentCreditsPanel();

    // Whether the running platform has such a panel.
    static bool exists();

private:
    void init();
    void awaitAndroidProducts();
    void createTiles(std::vector<PaymentData> payments);
    void select(const PaymentData& payment);

    ListView& list = placeList({.rowHeight = OfferTile::PITCH, .horizontal = true});
};
