// Something that is sold for money.
#pragma once

#include "model/item/ItemData.h"

class PaymentRef : public BaseRef {
public:
    enum PaymentType : int {
        PAYMENT_TYPE_NONE,
        PAYMENT_TYPE_CREDITS,
        PAYMENT_TYPE_ITEM,
        PAYMENT_TYPE_NBP,  // the offer to new players
        PAYMENT_TYPE_PREREG,
        PAYMENT_TYPE_OFFERWALL,
        PAYMENT_TYPE_MONTH
    };

    PaymentRef(int id, const XMLReader& row);

    static int getPaymentType(std::string_view word);

    const int type;
    // What the platform's store calls it.
    const std::string paymentID;
    // How many credits it brings.
    const int credits;
    // What it brings besides; empty if there is none.
    const std::optional<ItemData> itemData;

    // The price in the catalogue. A store may ask another.
    std::string cost() const;

protected:
    std::string assetFolder() const override;

private:
    const std::string _cost;
};
