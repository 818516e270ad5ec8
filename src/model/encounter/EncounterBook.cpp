/*
 * Builds each encounter by resolving the links of its foes at once, while art and dialog are only
 * looked up on request. The foes must therefore be in their book before the encounters are read.
 */
#include "model/encounter/EncounterBook.h"

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "model/dialog/DialogBook.h"
#include "model/npc/NPCBook.h"

namespace {

std::vector<Ref<NPCRef>> npcsOf(const XMLReader& row) {
    std::vector<Ref<NPCRef>> npcs;
    // Unknown links are skipped, so the list holds no nulls but may be shorter than the row's.
    for (const XMLReader& element : row.children("npc"))
        if (Ref<NPCRef> npc = NPCBook::lookupLink(element["link"].written))
            npcs.push_back(std::move(npc));
    return npcs;
}

}  // namespace

EncounterRef::EncounterRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      link(row["link"].text()),
      npcs(npcsOf(row)),
      _asset(AssetURL::of(AssetURL::NPC, row["asset"].written)),
      _definition(row["definition"].text()),
      _dialogStart(row["dialogStart"].text()) {}

// Only the first foe can stand in: if it has no display, the result is null even when the second
// has one.
Ref<Asset> EncounterRef::getAsset(bool center, double scale) const {
    if (!_asset.empty())
        return AssetLoader::getAsset(
            _asset, {.center = center, .loadLocal = loadLocal, .scale = scale, .definition = _definition});
    return !npcs.empty() && npcs[0]->displayRef ? npcs[0]->displayRef->getAsset(center, scale) : nullptr;
}

void EncounterRef::loadAssets() const {
    for (const Ref<NPCRef>& npc : npcs)
        if (npc->displayRef)
            npc->displayRef->loadAssets();
    // Asking for the art starts its download; the returned object is dropped.
    if (!AssetLoader::assetIsCached(_asset))
        getAsset();
}

Ref<DialogRef> EncounterRef::getDialogStart() const {
    return _dialogStart.empty() ? nullptr : DialogBook::lookup(_dialogStart);
}
