// A card in a row of offers: a pack of credits, a service or a month card. It is pressed as a whole.
#pragma once

#include "model/book/BaseRef.h"
#include "ui/game/ClickTile.h"

class OfferTile : public ClickTile {
public:
    static constexpr double PITCH = 180;

    // The name is HTML; description and picture are the row's.
    OfferTile(const BaseRef& row, const std::string& name, const std::string& layout = "payment/OfferTile");
    ~OfferTile() override;

    // Shows a price in money, or any other text in its place.
    void setCostText(const std::string& html);
    // Shows a price in gold or credits, with its sign.
    void setCost(int currencyID, int cost);

private:
    void onPictureLoaded();

    const Ref<Asset> _picture;
};
