/*
 * Reads a description of looks from XML and makes a new asset from it on request. makeAsset()
 * takes the first kind that is present: the file, then the figure, then the item. getAsset() adds
 * the description's own scale and mirroring.
 */
#include "model/assets/AssetDisplayRef.h"

#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "model/item/ItemBook.h"
#include "ui/character/CharacterDisplay.h"

AssetDisplayRef::AssetDisplayRef(const XMLReader& element, const std::string& folder)
    : link(element["link"].text()),
      assetURL(AssetURL::of(folder, element["asset"].written)),
      point(element["point"].point()),
      _definition(element["definition"].text()),
      _loadLocal(element["loadLocal"].flag(true)),
      _flipped(element["flipped"].flag(false)),
      _scale(element["scale"].real(1)),
      _character(CharacterLook::fromXML(element)),
      _itemID(element["itemID"].integer(-1)),
      _itemType(element["itemType"].exists() ? ItemRef::getItemType(element["itemType"].written) : -1) {}

AssetDisplayRef::~AssetDisplayRef() = default;

Ref<AssetDisplayRef> AssetDisplayRef::fromXML(const XMLReader& element, const std::string& folder) {
    const Ref<AssetDisplayRef> display = make<AssetDisplayRef>(element, folder);
    // An item counts only when its ID and type are both 0 or more; an absent attribute leaves -1.
    const bool describes =
        !display->assetURL.empty() || element.child("equipment") || (display->_itemID >= 0 && display->_itemType >= 0);
    return describes ? display : nullptr;
}

Ref<Asset> AssetDisplayRef::getAsset(bool center, double scale) const {
    const Ref<Asset> asset = makeAsset(center, scale * _scale);
    // Negating the present value, rather than setting -1, keeps any horizontal scale the asset has
    // already.
    if (asset && _flipped)
        asset->setScaleX(-asset->scaleX());
    return asset;
}

Ref<Asset> AssetDisplayRef::makeAsset(bool center, double scale) const {
    if (!assetURL.empty())
        return AssetLoader::getAsset(
            assetURL, {.center = center, .loadLocal = _loadLocal, .scale = scale, .definition = _definition});
    if (_character)
        return make<CharacterDisplay>(*_character, scale);
    // The item may be shown by a description like this one, which may lead back here.
    static std::vector<const AssetDisplayRef*> open;
    const Ref<ItemRef> item = ItemBook::lookup(_itemID, _itemType);
    // A description that is still open has led back to itself, and null ends the recursion there.
    if (!item || std::ranges::count(open, this))
        return nullptr;
    open.push_back(this);
    const Ref<Asset> asset = item->getDisplayAsset(center, scale);
    open.pop_back();
    return asset;
}

void AssetDisplayRef::loadAssets() {
    // The flag is set before the cache is looked at, so each description asks ahead at most once.
    if (std::exchange(_requested, true) || (!assetURL.empty() && AssetLoader::assetIsCached(assetURL)))
        return;
    // The asset is dropped at once; making it is what puts its file in the loader's queue.
    getAsset();
}
