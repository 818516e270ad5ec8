// A promotion: a picture with figures and texts on it, as the news, the shop, raids and brawls show their pages.
#pragma once

#include "model/assets/AssetDisplayRef.h"
#include "model/date/DateRef.h"
#include "model/game/GameTextRef.h"

struct PromoObjectRef {
    Ref<AssetDisplayRef> displayRef;
    // From the upper left corner of the page.
    Point position;
};

class PromoRef : public Object {
public:
    // Reads a <promo> element.
    PromoRef(int id, const XMLReader& promo);

    const int id;
    // The address of the main picture; empty for a promotion without one.
    const std::string url;
    const std::vector<PromoObjectRef> objects;
    const std::vector<GameTextRef> texts;

    // Whether the server's clock is within its dates. Without dates it always is.
    bool getActive() const { return !_date || _date->getActive(); }
    // A new asset of the main picture.
    Ref<Asset> getAsset(bool center = false) const;
    // Starts the downloads of all its art.
    void loadAssets() const;

private:
    const bool _loadLocal;
    const std::optional<DateRef> _date;
};
