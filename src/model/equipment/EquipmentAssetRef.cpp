/*
 * Reads one art entry of a piece of equipment and turns it into a displayable asset on request.
 * The entry itself holds only settings; the loader is asked anew by each call of getAsset().
 */
#include "model/equipment/EquipmentAssetRef.h"

#include <algorithm>

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "runtime/text/Utf.h"

EquipmentAssetRef::EquipmentAssetRef(const XMLReader& asset)
    : url(asset["url"].text()),
      definition(asset["definition"].text()),
      loadLocal(asset["loadLocal"].flag(true)),
      genders(asset["genders"].texts()),
      bodyPart(asset["bodyPart"].text()),
      offset(asset["offset"].point()),
      order(asset["order"].integer()),
      underSkin(asset["underSkin"].flag(false)),
      showHair(asset["showHair"].flag(true)),
      showSkin(asset["showSkin"].flag(true)),
      playRandom(asset["playRandom"].flag(true)) {}

// Case is ignored, so "m" matches "M". An empty list allows everyone.
bool EquipmentAssetRef::allowGender(std::string_view gender) const {
    return genders.empty() || std::ranges::any_of(genders, [gender](const std::string& allowed) {
               return toLower(allowed) == toLower(gender);
           });
}

Ref<Asset> EquipmentAssetRef::getAsset(bool center, double scale, bool withOffset) const {
    const AssetOptions options{
        .center = center, .loadLocal = loadLocal, .scale = scale, .definition = definition, .playRandom = playRandom};
    const Ref<Asset> asset = AssetLoader::getAsset(AssetURL::EQUIPMENT + url, options);
    // Added to the position that the loader gave the asset, not put in its place: x 10 with an
    // offset of 5 becomes 15.
    if (withOffset)
        asset->setPosition(asset->x() + offset.x, asset->y() + offset.y);
    return asset;
}
