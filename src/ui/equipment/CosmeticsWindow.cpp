/*
 * Offers cosmetic looks in a grid, either for one piece of equipment or, when the piece is null,
 * for mounts. The dropdown filters the candidates collected at construction, and update() rebuilds
 * the tiles when the filter or the inventory changes. Selecting a tile or pressing the clear
 * button ends in save(), which changes the player's data, sends it to the server and closes the
 * window.
 */
#include "ui/equipment/CosmeticsWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/item/ItemEvent.h"
#include "model/character/Character.h"
#include "model/equipment/Equipment.h"
#include "model/equipment/EquipmentBook.h"
#include "model/language/LanguageLink.h"
#include "model/mount/MountBook.h"
#include "model/mount/Mounts.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"

namespace {

// For equipment, a look must have rank 0 and share the type and subtypes of the piece. Mounts are
// all taken at first; the cosmetic flag then thins out both kinds.
RarityFilter::Items getLooks(const Ref<EquipmentRef>& piece) {
    RarityFilter::Items looks;
    if (piece) {
        for (const Ref<EquipmentRef>& look : EquipmentBook::rows())
            if (look->rank() == 0 && look->equipmentType() == piece->equipmentType() && look->subtypesMatch(*piece))
                looks.push_back(look);
    } else {
        std::ranges::copy(MountBook::rows(), std::back_inserter(looks));
    }
    std::erase_if(looks, [](const Ref<ItemRef>& look) { return !look->cosmetic; });
    return looks;
}

}  // namespace

CosmeticsWindow::CosmeticsWindow(const Ref<EquipmentRef>& piece)
    : GameSpriteWindow("equipment/CosmeticsWindow"),
      _piece(piece),
      filter(place("dropdown", make<RarityFilter>(getLooks(piece), false))) {
    showText("nameTxt", lang::UI_COSMETIC());
    onPress("clearBtn", [this] { save(nullptr); });
    filter.addEventListener(Event::CHANGE, this, &CosmeticsWindow::update);
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &CosmeticsWindow::update);
    listenForClose();
    update();
}

// Needs a piece, so callers check `_piece` first.
int CosmeticsWindow::slot() const {
    return Equipment::getAvailableSlot(_piece->equipmentType());
}

void CosmeticsWindow::update() {
    // Null when no look is set; then no tile is marked as equipped.
    const Ref<ItemRef> current =
        _piece ? Ref<ItemRef>(me().equipment->getCosmeticSlot(slot())) : Ref<ItemRef>(me().mounts->cosmetic());
    showText("countTxt", filter.getOwnedText());
    list.setRows(filter.shown(), [=, this](const Ref<ItemRef>& look) {
        const bool owned = me().hasOwnedItem(*look);
        // Looks that were never owned stay in the grid as silhouettes, but ignore the mouse and so
        // cannot be selected.
        const auto tile = make<ItemIcon>(look, owned ? 0 : -1, ItemIconOptions{.clickable = true, .showRanks = false});
        tile->setHidden(owned ? ItemIcon::KNOWN : ItemIcon::SILHOUETTE);
        tile->setMouseEnabled(owned);
        tile->setItemTooltipType(ItemTooltip::TYPE_SELECT);
        tile->on(ItemEvent::ITEM_SELECT, this, [=, this] { save(look); });
        if (look == current)
            tile->playComparison(ItemCompareWidget::COMPARE_EQUIPPED);
        return tile;
    });
}

// A null look passes through the casts as null. Equipment is sent as a whole, while for a mount
// only the id of the look is sent, with 0 for none.
void CosmeticsWindow::save(const Ref<ItemRef>& look) {
    if (_piece) {
        me().equipment->setCosmeticSlot(boost::static_pointer_cast<EquipmentRef>(look), slot());
        CharacterDALC::doSaveEquipment(*me().equipment);
    } else {
        me().mounts->setCosmetic(boost::static_pointer_cast<MountRef>(look));
        CharacterDALC::doMountCosmetic(look ? look->id : 0);
    }
    scrollOut();
}
