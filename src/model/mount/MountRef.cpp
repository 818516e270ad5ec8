/*
 * Builds a kind of mount from its row, merges its bonuses with those of its rarity, and supplies
 * its picture. getDisplayAsset() asks getAsset() for the mount alone, and showAlone() then adjusts
 * the picture, at once or when it has loaded.
 */
#include "model/mount/MountRef.h"

#include "model/ability/AbilityBook.h"
#include "model/assets/AssetURL.h"
#include "model/assets/ClipAsset.h"
#include "model/mount/MountBook.h"
#include "model/utility/Append.h"
#include "ui/display/DisplayTree.h"

namespace {

// The division is fixed only if all three values are written; a row with just two of them counts
// as having none.
std::optional<MountStats> fixedStats(const XMLReader& row) {
    if (row["power"].exists() && row["stamina"].exists() && row["agility"].exists())
        return MountStats(row["power"].real(), row["stamina"].real(), row["agility"].real());
    return std::nullopt;
}

// Either half may have nothing to do: an asset that is not a clip is not played, and one without a
// "character" child has no rider to hide.
void showAlone(Asset& asset) {
    if (auto* clip = dynamic_cast<ClipAsset*>(&asset))
        clip->playAnimation(ClipAsset::ANIMATION_IDLE);
    if (DisplayObject* rider = Util::getChildWithName(&asset, "character"))
        rider->setVisible(false);
}

}  // namespace

MountRef::MountRef(int id, const XMLReader& row)
    : ItemRef(ITEM_TYPE_MOUNT, id, row),
      mountRarityRef(MountBook::lookupRarity(row["rarity"].written)),
      rerollable(row["rerollable"].flag(true)),
      stats(fixedStats(row)),
      abilities(AbilityBook::lookupAbilities(row["abilities"].text())),
      baseModifiers(GameModifier::parseXML(row)),
      _asset(row["asset"].text()) {}

Ref<Asset> MountRef::getAsset(bool center, double scale, bool alone) {
    const Ref<Asset> asset =
        AssetLoader::getAsset(AssetURL::MOUNT + _asset, {.center = center, .loadLocal = loadLocal, .scale = scale});
    // showAlone() needs the loaded content, so for an asset that is still loading it waits for
    // COMPLETE.
    if (alone && asset->loaded())
        showAlone(*asset);
    else if (alone)
        asset->addEventListener(Event::COMPLETE, this, &MountRef::onLoaded);
    return asset;
}

Ref<Asset> MountRef::getDisplayAsset(bool center, double scale) {
    return getAsset(center, scale, true);
}

void MountRef::onLoaded(const Event& event) {
    // The asset comes from the event, as several assets of one kind may be loading at the same
    // time.
    showAlone(static_cast<Asset&>(*event.target()));
}

std::vector<Ref<RarityModifierRef>> MountRef::modifiers() const {
    // Both pointers are followed without a test, so the mount and its rarity must both be
    // complete().
    return MountBook::getRarityModifiers(*mountRarityRef->rarityRef);
}

GameModifiers MountRef::getGameModifiers() const {
    GameModifiers all = mountRarityRef->modifiers;
    Util::append(all, baseModifiers);
    return all;
}
