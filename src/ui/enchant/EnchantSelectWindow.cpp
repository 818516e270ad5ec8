/*
 * Lists enchants as sorted tiles and, if changeable, lets the player pick one. A pick is stored
 * first and then announced by an event, and whoever opened the window does the equipping. The
 * chosen sort is saved per character and restored when the window is next built.
 */
#include "ui/enchant/EnchantSelectWindow.h"

#include "events/item/ItemEvent.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/CountText.h"
#include "model/utility/Label.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemTooltip.h"

namespace {

// The saved sort is an index into this list, so moving or removing an entry changes what a stored
// choice means.
std::vector<ItemSort> getEnchantSorts() {
    using enum ItemSort::Key;
    return {{lang::UI_STATS, {TOTAL, RARITY, TIER}},
            {lang::STAT_POWER, {POWER, TOTAL, RARITY, TIER}},
            {lang::STAT_STAMINA, {STAMINA, TOTAL, RARITY, TIER}},
            {lang::STAT_AGILITY, {AGILITY, TOTAL, RARITY, TIER}},
            {lang::UI_RARITY, {RARITY, TOTAL, TIER}},
            {lang::UI_TIER, {TIER, TOTAL, RARITY}}};
}

}  // namespace

EnchantSelectWindow::EnchantSelectWindow(const Ref<Enchants>& enchants, bool changeable, int slot)
    : GameSpriteWindow("enchant/EnchantSelectWindow"),
      _enchants(enchants),
      _changeable(changeable),
      _slot(slot),
      _grid(placeList(itemGrid()), getEnchantSorts(), saveState().getEnchantSelectSort(me().id())) {
    showText("nameTxt", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_ENCHANT));
    showText("sortTxt", Util::formatLabel(lang::UI_SORT()));
    place("dropdown", _grid.dropdown).on(Event::CHANGE, this, [this] {
        saveState().setEnchantSelectSort(me().id(), _grid.dropdown->selectedIndex());
    });
    // A list that is only looked at is filled once, below, and does not follow later changes.
    if (changeable)
        enchants->addEventListener(Event::CHANGE, this, &EnchantSelectWindow::update);
    listenForClose();
    update();
}

// Builds all tiles anew, so a tile from before a change must not be relied on afterwards.
void EnchantSelectWindow::update() {
    ItemIcon::Tiles tiles;
    for (const Ref<EnchantData>& enchant : _enchants->enchants())
        tiles.push_back(makeTile(enchant));
    showText("countTxt", formatCount(std::ssize(tiles), VariableBook::enchantMax()));
    _grid.setTiles(std::move(tiles));
}

Ref<ItemIcon> EnchantSelectWindow::makeTile(const Ref<EnchantData>& enchant) {
    // The tile carries the slot as its index, which is -1 when the window was opened without one.
    const auto tile = make<ItemIcon>(
        enchant->enchantRef, 1, ItemIconOptions{.clickable = true, .data = enchant, .loaded = false, .index = _slot});
    if (!_changeable)
        return tile;
    tile->showComparison();
    // Without a slot there is nothing to choose for, so the tooltip only offers a view.
    tile->setItemTooltipType(_slot < 0 ? ItemTooltip::TYPE_VIEW : ItemTooltip::TYPE_SELECT);
    // The enchant is stored before the event goes out, because listeners read selectedEnchant()
    // while they handle it.
    tile->on(ItemEvent::ITEM_SELECT, this, [=, this] {
        _selected = enchant;
        dispatchEvent(Event::SELECT);
    });
    // The enchant that already sits in this slot is disabled, as choosing it would change nothing.
    if (enchant == _enchants->getEnchantSlot(_slot))
        Util::disableObject(tile.get());
    return tile;
}
