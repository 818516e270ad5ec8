/*
 * Lets the player mark spare items and exchange them. getExchangeableStacks() turns the bag and
 * the saved filters into rows, and makeTile() makes an icon for a row when the list asks for it.
 * The marks live in the icons themselves, with `_allMarked` for icons still to be made, so a
 * rebuild after a change in bag or filter starts from nothing. onExchange() collects the marked
 * icons and hands over their stacks.
 */
#include "ui/craft/CraftExchangePanel.h"

#include "events/item/ItemEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/equipment/Equipment.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityRef.h"
#include "model/sound/SoundRef.h"
#include "ui/craft/CraftActions.h"
#include "ui/craft/CraftOpeners.h"
#include "ui/craft/ItemExchangeFilterWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemTooltip.h"

namespace {

// The stacks that pass the saved filters, without locked items and worn copies.
ItemDatas getExchangeableStacks() {
    const SaveState::Flags rarities = saveState().getExchangeFilterRarities(me().id()),
                           kinds = saveState().getExchangeFilterEquipment(me().id()),
                           types = saveState().getExchangeFilterItems(me().id());
    const auto passes = [&](const ItemRef& item) {
        // An item without a rarity passes the rarity filter, and the filter for equipment kinds
        // applies to equipment alone.
        return (!item.rarityRef() || SaveState::getExchangeFilterRarity(*item.rarityRef(), rarities)) &&
               SaveState::getExchangeFilterItemType(item.itemType, types) &&
               (item.itemType != ItemRef::ITEM_TYPE_EQUIPMENT ||
                SaveState::getExchangeFilterEquipmentType(item.subtype(), kinds));
    };

    ItemDatas stacks;
    for (const auto& [item, qty] : me().inventory->items()) {
        if (!item || !item->exchangeable() || me().getItemLocked(*item) || !passes(*item))
            continue;
        const auto& slots = me().equipment->equipmentSlots();
        // Worn copies are part of the held quantity and are taken off: 3 held with 1 worn offers
        // 2, and 1 held with 1 worn offers no row.
        if (const int worn = int(std::count(slots.begin(), slots.end(), item)); qty > worn)
            stacks.push_back({item, qty - worn});
    }
    // The order is descending, so the negated type puts lower types first: -1 comes before -2.
    // Within a type, higher rarity, total and id lead. Items that aren't equipment count as total
    // 0.
    std::ranges::sort(stacks, std::greater(), [](const ItemData& stack) {
        const auto* piece = dynamic_cast<const EquipmentRef*>(stack.itemRef.get());
        return std::tuple(-stack.itemRef->itemType, stack.itemRef->rarity(), piece ? piece->total() : 0,
                          stack.itemRef->id);
    });
    return stacks;
}

// The tooltip names what the next press will do, so it has to change together with the mark.
void markForExchange(ItemIcon& tile, bool marked) {
    tile.setSelected(marked);
    tile.setItemTooltipType(marked ? ItemTooltip::TYPE_DESELECT : ItemTooltip::TYPE_SELECT);
}

}  // namespace

CraftExchangePanel::CraftExchangePanel() : GameSprite("craft/CraftExchangePanel") {
    list.setEmptyText(lang::UI_NO_EXCHANGE_ITEMS());
    onPress("filterBtn", &CraftExchangePanel::onFilter);
    onPress("allBtn", [this] { markAll(true); });
    onPress("noneBtn", [this] { markAll(false); });
    onPress("exchangeBtn", &CraftExchangePanel::onExchange);
    followBag(this, [this] { rebuild(); });
    rebuild();
}

void CraftExchangePanel::rebuild() {
    // Must be reset before setRows(), as makeTile() reads it for new icons.
    _allMarked = false;
    list.setRows(getExchangeableStacks(), [this](const ItemData& stack) { return makeTile(stack); });
}

Ref<ItemIcon> CraftExchangePanel::makeTile(const ItemData& stack) {
    const auto tile = make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true});
    tile->showComparison();
    markForExchange(*tile, _allMarked);
    const auto toggle = [icon = tile.get()] {
        markForExchange(*icon, !icon->selected());
        setItemTooltipType(icon->tooltipSubject().type);
    };
    // Both events share one handler because it flips whatever state the icon has.
    tile->on(ItemEvent::ITEM_SELECT, this, toggle);
    tile->on(ItemEvent::ITEM_DESELECT, this, toggle);
    return tile;
}

// Icons already made are changed directly; the flag covers those the list makes later. Without it,
// rows made after a press on "all" would come up unmarked.
void CraftExchangePanel::markAll(bool marked) {
    _allMarked = marked;
    for (ItemIcon* tile : list.madeTiles<ItemIcon>())
        markForExchange(*tile, marked);
}

void CraftExchangePanel::onFilter() {
    DialogManager::showDialog(make<ItemExchangeFilterWindow>(), {.parent = ancestor<GameSpriteWindow>()})
        ->addEventListener(Event::CHANGE, this, &CraftExchangePanel::rebuild);
}

// Only the rows in view are handed in, so nothing goes that the player does not see.
void CraftExchangePanel::onExchange() {
    ItemDatas stacks;
    for (const ItemIcon* tile : list.madeTiles<ItemIcon>())
        if (tile->visible() && tile->selected())
            stacks.push_back({tile->itemRef(), tile->qty()});

    if (stacks.empty())
        return showError(lang::UI_BLANK_EXCHANGE());
    // One marked stack of 5 goes to the exchange window instead of the question below; a single
    // item, or several stacks, get the question.
    if (stacks.size() == 1 && stacks.front().qty > 1)
        return showItemExchangeWindow(stacks.front(), {});
    // The stacks are copied into the callback, as the local list is gone by the time the player
    // answers. Marks changed meanwhile don't alter what was asked about.
    confirm(this, lang::UI_EXCHANGE_CONFIRM(), [=, this] {
        doItemExchange(*this, stacks, CURRENCY_TYPE_SPENT, [] { AudioManager::playSoundLink(SoundRef::EXCHANGE); });
    });
}
