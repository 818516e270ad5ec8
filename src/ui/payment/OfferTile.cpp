#include "ui/payment/OfferTile.h"

#include "model/assets/Asset.h"
#include "model/currency/CurrencyRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"

OfferTile::OfferTile(const BaseRef& row, const std::string& name, const std::string& layout)
    : ClickTile(layout, 0.15),
      _picture(row.getThumbnailAsset(true)) {
    showText("nameTxt", name);
    showText("descTxt", Util::parseString(row.desc()));
    _picture->whenLoaded(this, &OfferTile::onPictureLoaded);
}

OfferTile::~OfferTile() = default;

// Small pictures grow only by whole steps, which keeps their pixels square.
void OfferTile::onPictureLoaded() {
    const DisplayObject& room = part<DisplayObject>("picture");
    if (const Rectangle size = _picture->bounds(); !size.empty()) {
        const double fit = std::min(room.width() / size.width, room.height() / size.height);
        _picture->setScale(fit < 1 ? fit : std::floor(fit));
    }
    place("picture", _picture);
    part<Clip>("loadingIcon").removeFromParent();
}

void OfferTile::setCostText(const std::string& html) {
    showText("costTxt", html);
}

void OfferTile::setCost(int currencyID, int cost) {
    showPart("goldIcon", currencyID == CurrencyRef::CURRENCY_GOLD);
    showPart("creditsIcon", currencyID == CurrencyRef::CURRENCY_CREDITS);
    TextField& costTxt = part<TextField>("costTxt");
    const double left = part<DisplayObject>("goldIcon").x() + part<DisplayObject>("goldIcon").width();
    costTxt.setWidth(costTxt.x() + costTxt.width() - left);
    costTxt.setX(left);
    setCostText(Util::numberFormat(cost));
}
