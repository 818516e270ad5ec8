/*
 * Builds a promotion from its element and fetches its art on demand. The figures, texts and
 * address are read once by the constructor; getAsset() and loadAssets() work from these stored
 * values.
 */
#include "model/promo/PromoRef.h"

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"

namespace {

// Leaves out the elements that describe nothing to draw.
std::vector<PromoObjectRef> readObjects(const XMLReader& promo) {
    std::vector<PromoObjectRef> objects;
    for (const XMLReader& object : promo.children("object"))
        if (Ref<AssetDisplayRef> display = AssetDisplayRef::fromXML(object, AssetURL::PROMO))
            objects.push_back({std::move(display), object["position"].point()});
    return objects;
}

}  // namespace

// The folder prefix is added only if an asset is named, so that url stays empty for a promotion
// without a picture.
PromoRef::PromoRef(int id, const XMLReader& promo)
    : id(id),
      url(promo["asset"].exists() ? AssetURL::PROMO + promo["asset"].text() : ""),
      objects(readObjects(promo)),
      texts(promo.list<GameTextRef>("text")),
      _loadLocal(promo["loadLocal"].flag(true)),
      _date(DateRef::fromXML(promo)) {}

Ref<Asset> PromoRef::getAsset(bool center) const {
    return AssetLoader::getAsset(url, {.center = center, .loadLocal = _loadLocal});
}

void PromoRef::loadAssets() const {
    // The main picture stands for the whole page: once it is cached, the figures are not requested
    // either.
    if (AssetLoader::assetIsCached(url))
        return;
    for (const PromoObjectRef& object : objects)
        object.displayRef->loadAssets();
    // The returned asset is dropped; the call is made for the download that it starts.
    getAsset();
}
