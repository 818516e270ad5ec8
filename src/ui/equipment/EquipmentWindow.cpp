/*
 * Shows the owned equipment that fits one slot in a sortable grid, with buttons that step through
 * the slots. showSlot() builds the tiles, and update() sets their tooltips and comparison marks. A
 * change of inventory needs new tiles and goes through showSlot(), while a change of worn
 * equipment only needs update().
 */
#include "ui/equipment/EquipmentWindow.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/equipment/Equipment.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "ui/dialog/Dialogs.h"
#include "ui/equipment/EquipmentOpeners.h"
#include "ui/item/ItemTooltip.h"

namespace {

// The first key of each sort decides, and the later ones break ties: by tier, two pieces of equal
// tier are ordered by total, then by rarity.
std::vector<ItemSort> getEquipmentSorts() {
    using enum ItemSort::Key;
    return {{lang::UI_BEST, {TOTAL, RARITY}},
            {lang::UI_TIER, {TIER, TOTAL, RARITY}},
            {lang::STAT_POWER, {POWER, TOTAL, RARITY}},
            {lang::STAT_STAMINA, {STAMINA, TOTAL, RARITY}},
            {lang::STAT_AGILITY, {AGILITY, TOTAL, RARITY}},
            {lang::UI_RARITY, {RARITY, TOTAL}},
            {lang::UI_NAME, {NAME}}};
}

}  // namespace

EquipmentWindow::EquipmentWindow(int slot)
    : GameSpriteWindow("equipment/EquipmentWindow"),
      _grid(placeList(itemGrid()), getEquipmentSorts()) {
    showText("sortTxt", Util::formatLabel(lang::UI_SORT()));
    place("dropdown", _grid.dropdown);
    onPress("leftBtn", [this] { showSlot(_slot - 1); });
    onPress("rightBtn", [this] { showSlot(_slot + 1); });
    onPress("cosmeticBtn", &EquipmentWindow::onCosmetic);
    me().equipment->addEventListener(Event::CHANGE, this, &EquipmentWindow::update);
    me().on(CharacterEvent::INVENTORY_CHANGE, this, [this] { showSlot(_slot); });
    listenForClose();
    showSlot(slot);
}

void EquipmentWindow::showSlot(int slot) {
    // Wraps around at both ends: from slot 0, left gives -1 + SLOTS, the last slot, and right from
    // the last slot gives SLOTS % SLOTS, which is 0. Adding SLOTS first matters, because % keeps
    // the sign of a negative number.
    _slot = (slot + Equipment::SLOTS) % Equipment::SLOTS;
    showText("nameTxt", Equipment::getSlotName(_slot));
    showPart("cosmeticBtn", _slot != Equipment::SLOT_TYPE_NECK && _slot != Equipment::SLOT_TYPE_RING);

    ItemIcon::Tiles tiles;
    for (const auto& [item, qty] :
         me().inventory->getItemsByType(ItemRef::ITEM_TYPE_EQUIPMENT, Equipment::getSlotEquipmentType(_slot)))
        tiles.push_back(make<ItemIcon>(item, qty, ItemIconOptions{.clickable = true, .loaded = false}));
    _grid.setTiles(std::move(tiles));
    // The new tiles have neither tooltip type nor comparison mark until this runs.
    update();
}

void EquipmentWindow::update() {
    for (const Ref<ItemIcon>& tile : _grid.tiles()) {
        tile->setItemTooltipType(getItemTooltipType(*tile->itemRef(), true));
        tile->showComparison();
    }
}

void EquipmentWindow::onCosmetic() {
    // Looks are chosen for the piece being worn, so an empty slot gives an error and this window
    // stays open.
    const Ref<EquipmentRef> worn = me().equipment->getEquipmentSlot(_slot);
    if (!worn)
        return showError(lang::ERROR_BLANK_EQUIPMENT_COSMETIC());
    scrollOut();
    showCosmeticsWindow(worn);
}
