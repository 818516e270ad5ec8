/*
 * Builds a window of item tiles and answers what the player does with them. The constructor counts
 * the stacks to show, has placeTiles() shape the list for that count, and then fills _tiles, which
 * the comparison marks, removeItem() and the tutorial all work on. In a list of received items the
 * tutorial waits until the window has scrolled in, because it points at tiles in their final
 * place. The advert button leads through onAd() to claimAdReward(), which asks the server for the
 * bonus.
 */
#include "ui/item/ItemListWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/consumable/ConsumableRef.h"
#include "model/equipment/Equipment.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Adverts.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/TextWindow.h"
#include "ui/display/DisplayColor.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// Counts the stacks whose item has `lootDisplay`, since the layout must be settled before there
// are tiles to count.
int countShown(const ItemDatas& items) {
    return int(std::ranges::count_if(
        items, [](const ItemData& stack) { return stack.itemRef && stack.itemRef->lootDisplay; }));
}

}  // namespace

// placeTiles() runs among the initialisers and reads _few, so _few must stay declared before
// `list`. The choice of window goes by all stacks, but the grid only by those shown.
ItemListWindow::ItemListWindow(const ItemDatas& items, const ItemListOptions& options)
    : GameSpriteWindow(options.large || items.size() >= RESIZE_LIMIT ? "item/ItemListWindowLarge"
                                                                     : "item/ItemListWindow"),
      _items(items),
      _options(options),
      _few(countShown(items) <= 3),
      list(placeTiles(countShown(items))) {
    const std::string title = options.name.empty() ? lang::UI_ITEMS() : options.name;
    showText("nameTxt", title);
    showPart("helpBtn", !options.helpText.empty());
    showPart("adBtn", options.adEnable && AppInfo::adsAvailable());
    onPress("helpBtn", [=, this] { DialogManager::showDialog(make<TextWindow>(title, _options.helpText)); });
    onPress("adBtn", &ItemListWindow::onAd);
    listenForClose();
    listenForForward([this] { scrollOut(); });

    for (const ItemData& stack : ItemData::sortLoot(items))
        if (stack.itemRef->lootDisplay)
            addTile(stack);
    list.setTiles(_tiles);

    // One change of equipment can alter the mark of many tiles, so all are compared again.
    if (options.compare)
        me().equipment->on(Event::CHANGE, this, [this] {
            for (const Ref<ItemIcon>& tile : _tiles)
                tile->showComparison();
        });
    if (options.added)
        addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &ItemListWindow::checkTutorial);
}

// Up to nine tiles stand in the middle of the window, in one row or two. More of them fill a grid of slots.
ListView& ItemListWindow::placeTiles(int count) {
    constexpr int ONE_ROW = 5;
    constexpr double LARGE_CELL = 112;
    if (count == 0 || count >= RESIZE_LIMIT)
        return addItemCells(placeList(itemGrid()));
    DisplayObject& place = part<DisplayObject>("list");
    ListOptions grid = itemGrid();
    if (_few)
        grid.columnWidth = LARGE_CELL;
    // A single row takes the full height of the list's place, so that its centred tiles stand in
    // the middle.
    if (count <= ONE_ROW)
        grid.rowHeight = place.height();
    // Two rows round up: seven tiles take (7 + 1) / 2 = 4 columns, 4 * 68 = 272 wide. Three large
    // tiles take 3 * 112 = 336.
    const double width = grid.columnWidth * (count <= ONE_ROW ? count : (count + 1) / 2);
    // The shift uses the old width, so it has to come before setWidth().
    place.setX(place.x() + (place.width() - width) / 2);
    place.setWidth(width);
    return placeList(grid);
}

// A stack with no quantity gets a bare tile, without pips, mark or action. Pictures are left until
// a tile is first made visible, which spares a long list from fetching them all at once.
void ItemListWindow::addTile(const ItemData& stack) {
    const bool inserted = stack.qty > 0;
    const auto tile = make<ItemIcon>(stack.itemRef, stack.qty,
                                     ItemIconOptions{.clickable = true, .showRanks = inserted, .loaded = false});
    if (_few)
        tile->setScale(2);
    _tiles.push_back(tile);
    if (!inserted)
        return;
    if (_options.compare)
        tile->showComparison();
    if (_options.added) {
        tile->setItemTooltipType(getItemTooltipType(*stack.itemRef));
    } else if (_options.select) {
        tile->setItemTooltipType(ItemTooltip::TYPE_SELECT);
        tile->on(ItemEvent::ITEM_SELECT, this, [this, item = stack.itemRef] { select(item); });
    }
}

void ItemListWindow::select(const Ref<ItemRef>& item) {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    _selectedItem = item;
    dispatchEvent(Event::SELECT);
}

bool ItemListWindow::removeItem(const ItemData& spent) {
    const auto found = std::ranges::find_if(
        _tiles, [&](const Ref<ItemIcon>& tile) { return tile->itemRef() == spent.itemRef && tile->qty() > 0; });
    if (!_options.added || found == _tiles.end() || spent.qty <= 0)
        return false;
    ItemIcon& tile = **found;
    tile.setQty(tile.qty() - spent.qty);
    // The tile stays in the list, disabled. As its quantity is no longer above 0, a later call
    // passes it by and takes the next tile of the same item.
    if (tile.qty() <= 0)
        Util::disableObject(&tile);
    return true;
}

// Runs once per window. The steps are tried in order of priority, and the first that pointAt()
// manages to show ends the search.
void ItemListWindow::checkTutorial() {
    removeEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &ItemListWindow::checkTutorial);
    ItemIcon* consumable = ItemIcon::getItemTypeTile(_tiles, ItemRef::ITEM_TYPE_CONSUMABLE);
    const bool boost = consumable && consumable->itemRef()->subtype() == ConsumableRef::CONSUMABLE_TYPE_MODIFIERS;
    if (pointAt(Tutorial::ITEM_EQUIP_ICON, ItemIcon::getEquipmentTile(true, _tiles)) ||
        pointAt(Tutorial::ITEM_ABILITY_UPGRADE_ICON, ItemIcon::getAbilityChangeTile(_tiles)) ||
        pointAt(Tutorial::CONSUMABLE_USE_ICON, boost ? consumable : nullptr, false) ||
        pointAt(Tutorial::MOUNT_SUMMON, ItemIcon::getItemTypeTile(_tiles, ItemRef::ITEM_TYPE_MOUNT)))
        return;
    // Failing those, an item may name a step of its own. Here a tile must already be visible; the
    // list is not scrolled to it.
    for (const Ref<ItemIcon>& tile : _tiles)
        if (const int step = tile->itemRef()->tutorialID; step > 0 && tile->visible() && pointAt(step, tile.get()))
            return;
}

// A dimmed step ends with a click on the tile, the other with any click.
bool ItemListWindow::pointAt(int step, ItemIcon* tile, bool dimmed) {
    // False lets the caller try its next step: there is no such tile, the window has left the
    // stage, a popup is up, or the step's state is already set.
    if (!tile || !stage() || Tutorial::hasPopup() || Tutorial::getState(step))
        return false;
    // The arrow needs a target in sight. The index is the tile's position in _tiles, the same
    // order that the list was given.
    if (!tile->visible())
        list.scrollToTile(int(std::ranges::find(_tiles, tile, &Ref<ItemIcon>::get) - _tiles.begin()));
    return Tutorial::showStep(step, {.object = tile,
                                     .arrow = Tutorial::DOWN,
                                     .tween = dimmed,
                                     .shadow = dimmed,
                                     .trigger = dimmed ? tile : nullptr});
}

// The reward comes whether or not the window is still open after the advert.
void ItemListWindow::onAd() {
    watchAd(this, {.completed = [window = Ref<ItemListWindow>(this)](int) { window->claimAdReward(); }});
}

void ItemListWindow::claimAdReward() {
    // The items are handed over in `apply`, which captures nothing of the window; `show` deals
    // with the window alone.
    ask(*this, CharacterDALC::doDungeonAdReward(_items),
        {.apply = [](const Message& reply) { receiveItems(reply, {.name = lang::AD_DUNGEON_REWARD_NAME()}); },
         .show =
             [this](const Message&) {
                 // The player may have closed the window during the advert, so it is scrolled out
                 // only if it is still on the stage.
                 showPart("adBtn", false);
                 if (stage())
                     scrollOut();
             }});
}
