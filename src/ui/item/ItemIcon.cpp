/*
 * Draws an item tile and keeps its look in step with its item, quantity and state. The setters for
 * selected, locked, hovered and hidden store their flag and then call updateLook(), which works
 * out the look from the stored state. A new item goes from setItem() through updatePicture() and
 * makePicture() to setAsset(), and placePicture() puts the picture in once the asset has loaded. A
 * drag runs from onPressed() through drag() to drop(), with listeners on the stage in between.
 */
#include "ui/item/ItemIcon.h"

#include "model/assets/ClipAsset.h"
#include "model/character/Character.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/familiar/FamiliarStable.h"
#include "model/mount/Mounts.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"
#include "ui/item/ItemRankTile.h"
#include "ui/item/ItemStats.h"
#include "ui/utility/LoadingTile.h"
#include "ui/utility/UnknownIcon.h"

namespace {

// The layouts scale the holders of these, so the numbers hold for both sizes of tile.
constexpr double ICON_SIZE = 48, ICON_CLIP_SCALE = 3, PIP_STEP = 8;
// Whatever the tables say. More would leave less than a pixel for each.
constexpr int MOST_PIPS = 48;

// `count` pips are drawn and the first `reached` of them are filled: {5, 2} gives two filled pips
// and three empty ones.
struct Pips {
    int count, reached;
    ItemRankTile::Frame fill = ItemRankTile::FRAME_GREEN;
};

// A familiar shows how many of it are in the stable, against the most that it holds. A mount shows
// the rank of the owned one if the subject carries its data, or else the rank of the item itself.
Pips getPips(const ItemTooltipSubject& subject) {
    if (const auto* familiar = subject.itemAs<FamiliarRef>())
        return {VariableBook::familiarStableMaxQty(), me().familiarStable()->getFamiliarQty(*familiar),
                ItemRankTile::FRAME_BLUE};
    if (const auto* mount = subject.itemAs<MountRef>()) {
        const auto* owned = subject.dataAs<MountData>();
        return {mount->mountRarityRef->rankMax(), owned ? owned->state().rank : mount->rank()};
    }
    return {subject.itemRef->ranks(), subject.itemRef->rank()};
}

// An equipped enchant is marked at once, without a look at its stats. Anything else needs a
// counterpart first: mount data, an available equipment slot, or an enchant in the slot of the
// subject's index. Without one the mark is COMPARE_EQUAL.
const char* getComparisonMark(const ItemTooltipSubject& subject) {
    bool comparable = subject.dataAs<MountData>();
    if (const auto* piece = subject.itemAs<EquipmentRef>())
        comparable = Equipment::getAvailableSlot(piece->equipmentType()) >= 0;
    if (const auto* enchant = subject.dataAs<EnchantData>()) {
        if (std::ranges::count(me().enchants->getEnchantsEquipped(), enchant, &Ref<EnchantData>::get))
            return ItemCompareWidget::COMPARE_EQUIPPED;
        comparable = me().enchants->getEnchantSlot(subject.index) != nullptr;
    }
    if (!comparable)
        return ItemCompareWidget::COMPARE_EQUAL;
    // The sign of the total gain decides. A total of 0 still tells an item in use from one that is
    // merely as good.
    const ItemComparison comparison = compareItem(subject);
    if (const int gain = comparison.gain.total(); gain != 0)
        return gain > 0 ? ItemCompareWidget::COMPARE_BETTER : ItemCompareWidget::COMPARE_WORSE;
    return comparison.inUse ? ItemCompareWidget::COMPARE_EQUIPPED : ItemCompareWidget::COMPARE_EQUAL;
}

// A rarity has a frame of its own, or else the common one dyed in its colour.
void showRarity(Clip& slot, const RarityRef* rarity) {
    const bool drawn = rarity && slot.gotoAndStop(rarity->link);
    if (!drawn)
        slot.gotoAndStop("common");
    // Set on each call, dyed or not, so that a tile which changes its item does not keep the dye
    // of the one before.
    slot.setFilter(rarity && !drawn ? Util::getColorMatrixFilter(rarity->objectColorUint, 2) : ColorMatrix());
}

// Returns the first match in the order of the list. Tiles without an item are passed over before
// the test runs, so a test may dereference itemRef().
template <class Test>
ItemIcon* findTile(const ItemIcon::Tiles& tiles, Test test) {
    const auto found =
        std::ranges::find_if(tiles, [&](const Ref<ItemIcon>& tile) { return tile->itemRef() && test(*tile); });
    return found == tiles.end() ? nullptr : found->get();
}

}  // namespace

ItemIcon::ItemIcon(const Ref<ItemRef>& item, int qty, const ItemIconOptions& options)
    : ItemIcon("item/ItemIcon", item, qty, options) {}

ItemIcon::ItemIcon(const std::string& layout, const Ref<ItemRef>& item, int qty, const ItemIconOptions& options)
    : GameItemSprite(layout),
      _showRanks(options.showRanks),
      _loaded(options.loaded) {
    // Comes before setQty(), which reaches setRank() and so reads the item and data of the
    // tooltip's subject.
    setItemTooltip(item, {.qty = qty, .data = options.data, .index = options.index});
    // _qty starts at -1, so that a first quantity of 0 or 1 still counts as a change and gets past
    // the early return.
    setQty(qty);
    setNotify(false);
    setMouseChildren(false);
    if (options.clickable) {
        setHandCursor(true);
        on(MouseEvent::OVER, this, [this] { setHovered(true); });
        on(MouseEvent::OUT, this, [this] { setHovered(false); });
    }
    if (options.draggable) {
        addEventListener(MouseEvent::DOWN, this, &ItemIcon::onPressed);
        // A tile that leaves the stage in mid-drag ends the drag, or its copy and the stage
        // listeners would stay behind.
        addEventListener(Event::REMOVED_FROM_STAGE, this, &ItemIcon::drop);
    }
}

ItemIcon::~ItemIcon() = default;

void ItemIcon::created() {
    GameItemSprite::created();
    // Not done in the constructor, where the virtual makePicture() would not reach the override in
    // ItemThumbnail. The copy of the Ref keeps the item valid while setItem() replaces the
    // tooltip's subject.
    setItem(Ref<ItemRef>(itemRef()));
}

// An upgrade is known by the mark on the tile, so showComparison() must have run on the tiles
// before; an unmarked tile is not found.
ItemIcon* ItemIcon::getEquipmentTile(bool upgrade, const Tiles& tiles) {
    return findTile(tiles, [upgrade](const ItemIcon& tile) {
        return tile.qty() > 0 && tile.itemRef()->itemType == ItemRef::ITEM_TYPE_EQUIPMENT &&
               (!upgrade || tile.getComparison() == ItemCompareWidget::COMPARE_BETTER);
    });
}

ItemIcon* ItemIcon::getAbilityChangeTile(const Tiles& tiles) {
    const Ref<EquipmentRef> weapon = me().equipment->getEquipmentSlot(Equipment::SLOT_TYPE_MAINHAND);
    // Without a weapon in the main hand `known` is 0, and a main hand piece with one ability is
    // enough. With a weapon of two abilities, a piece needs three.
    return findTile(tiles, [known = weapon ? weapon->build().abilities.size() : 0](const ItemIcon& tile) {
        const auto* piece = dynamic_cast<const EquipmentRef*>(tile.itemRef().get());
        return tile.qty() > 0 && piece && piece->equipmentType() == EquipmentRef::EQUIPMENT_TYPE_MAINHAND &&
               piece->build().abilities.size() > known;
    });
}

ItemIcon* ItemIcon::getItemTypeTile(const Tiles& tiles, int itemType, int subtype) {
    return findTile(tiles, [=](const ItemIcon& tile) {
        return tile.itemRef()->itemType == itemType && tile.itemRef()->matchesSubtype(subtype);
    });
}

void ItemIcon::setItem(const Ref<ItemRef>& item) {
    // Goes first, because setRank() and updatePicture() read the item back from the tooltip's
    // subject. The old subject is handed on, so that only the item changes.
    setItemTooltip(item, tooltipSubject());
    setName(item ? item->name() : "");
    showRarity(rarityClip, item ? item->rarityRef().get() : nullptr);
    setRank();
    updatePicture();
}

void ItemIcon::updatePicture() {
    // While the tile is not yet to load, or has no item, the null asset empties the picture.
    setAsset(_loaded && itemRef() ? makePicture(*itemRef()) : nullptr);
}

Ref<Asset> ItemIcon::makePicture(const ItemRef& item) const {
    return item.getIconAsset(true);
}

Ref<Asset> ItemThumbnail::makePicture(const ItemRef& item) const {
    return item.getThumbnailAsset(true);
}

void ItemIcon::setAsset(const Ref<Asset>& asset) {
    // placePicture() works on whatever _asset holds, so a late COMPLETE from the old asset would
    // put the new one in before it is ready.
    if (_asset)
        _asset->removeEventListener(Event::COMPLETE, this, &ItemIcon::placePicture);
    picture.removeAllChildren();
    _asset = asset;
    // The spinner needs no removal of its own: placePicture() empties the holder, and so does the
    // next setAsset().
    if (asset && !asset->loaded()) {
        LoadingTile* spinner = picture.addChild(make<LoadingTile>());
        spinner->setWidth(ICON_SIZE);
        spinner->setHeight(ICON_SIZE);
        spinner->play();
    }
    updateLook();
    if (asset)
        asset->whenLoaded(this, &ItemIcon::placePicture);
}

void ItemIcon::placePicture() {
    picture.removeAllChildren();
    picture.addChild(_asset);
    _asset->setPosition(0, 0);
    // A clip is enlarged by a fixed factor and keeps its proportions, while other pictures are
    // stretched to the tile. An asset without an object is not sized, but COMPLETE is sent all the
    // same.
    if (dynamic_cast<ClipAsset*>(_asset.get())) {
        _asset->setScale(ICON_CLIP_SCALE);
    } else if (_asset->object()) {
        _asset->setWidth(ICON_SIZE);
        _asset->setHeight(ICON_SIZE);
    }
    dispatchEvent(Event::COMPLETE);
}

// From all states at once, so that none undoes another.
void ItemIcon::updateLook() {
    const Ref<RarityRef> rarity = itemRef() ? itemRef()->rarityRef() : nullptr;
    const double marked = _selected || _locked ? 0.5 : 1;
    // KNOWN is the first enumerator and so tests as false. Both other states count as hidden here
    // and override the dimming of a selected or locked tile.
    bg.setAlpha(_hidden ? 0.25 : marked);
    // The fainter of the two wins: a selected tile with an overlayAlpha of 0.8 gets 0.5, an
    // unmarked one 0.8.
    rarityClip.setAlpha(!itemRef() ? 0 : _hidden ? 0.5 : std::min(marked, rarity ? rarity->overlayAlpha : 1));
    picture.setAlpha(_hidden ? 0.75 : marked);
    const double light = _hovered ? 0.2 : 0;
    Util::adjustBrightness(&bg, light);
    Util::adjustBrightness(&rarityClip, light);
    Util::adjustBrightness(&picture, _hidden ? -1 : light);
    picture.setVisible(_hidden != MYSTERY);
    cover.setVisible(_hidden == MYSTERY);
    ranks.setVisible(_hidden != MYSTERY);
    qtyTxt.setVisible(!_hidden && !qtyTxt.text().empty());
    showPart("selectWidget", _selected);
    showPart("lockWidget", _locked);
}

CharacterStats ItemIcon::stats() const {
    // A copy, so that clearing characterData leaves the tooltip's own subject as it is.
    ItemTooltipSubject subject = tooltipSubject();
    subject.characterData = nullptr;
    const bool drawn = subject.itemAs<EquipmentRef>() || subject.dataAs<MountData>() || subject.dataAs<EnchantData>();
    return drawn && itemRef() ? compareItem(subject).stats.value_or(CharacterStats{}) : CharacterStats{};
}

void ItemIcon::setQty(int qty, bool show, bool forceStats) {
    // Stores the new quantity and compares the old one in a single step. `show` and `forceStats`
    // therefore take effect only along with a change of quantity.
    if (std::exchange(_qty, qty) == qty)
        return;
    setItemTooltipQty(qty == 0 && forceStats ? 1 : qty);
    setQtyText(qty > 1 || show ? Util::numberFormat(qty, true, true, 10) : "");
}

// The pips are laid out anew because their spacing depends on the width of this text, and the look
// because an empty text is hidden.
void ItemIcon::setQtyText(const std::string& html) {
    showText(qtyTxt, html);
    setRank();
    updateLook();
}

void ItemIcon::setSelected(bool selected) {
    _selected = selected;
    updateLook();
}

void ItemIcon::setLocked(bool locked) {
    _locked = locked;
    updateLook();
}

void ItemIcon::setHovered(bool hovered) {
    _hovered = hovered;
    updateLook();
}

// A press only arms the drag; the copy is made at the first move, so a plain click sends no drag
// events. The listeners sit on the stage because the pointer soon leaves the tile.
void ItemIcon::onPressed() {
    if (!itemRef())
        return;
    Screen::STAGE().addEventListener(MouseEvent::MOVE, this, &ItemIcon::drag);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &ItemIcon::drop);
}

void ItemIcon::drag(const MouseEvent& event) {
    const bool begins = !_dragIcon;
    if (begins) {
        _dragIcon = make<ItemIcon>(itemRef(), _qty);
        Screen::CONTAINER().addToLayer(_dragIcon, GameContainer::LAYER_TOOLTIP);
        disable();
    }
    const Point pointer = Screen::CONTAINER().globalToLocal(event.stagePoint);
    _dragIcon->setPosition(pointer.x, pointer.y);
    // Sent last, when dragIcon() is set and in its place for the listeners.
    if (begins)
        dispatchEvent(ItemEvent::ITEM_DRAG_START);
}

void ItemIcon::drop() {
    Screen::STAGE().removeEventListener(MouseEvent::MOVE, this, &ItemIcon::drag);
    Screen::STAGE().removeEventListener(MouseEvent::UP, this, &ItemIcon::drop);
    // Without a copy there was no move, or the drag is already over, and no event is sent. Taking
    // the copy out first also means that dragIcon() is null by the time ITEM_DRAG_STOP is heard,
    // while dragPoint() holds its last position.
    const Ref<ItemIcon> copy = std::exchange(_dragIcon, nullptr);
    if (!copy)
        return;
    _dragPoint = {copy->x(), copy->y()};
    copy->remove();
    enable();
    dispatchEvent(ItemEvent::ITEM_DRAG_STOP);
}

void ItemIcon::setNotify(bool notify) {
    notifyIcon.setVisible(notify);
    notify ? notifyIcon.gotoAndPlay(1) : notifyIcon.gotoAndStop(1);
}

void ItemIcon::setHidden(Hidden hidden) {
    _hidden = hidden;
    // The question mark is made at the first need and then kept; updateLook() shows or hides its
    // holder.
    if (hidden == MYSTERY && cover.childCount() == 0)
        cover.addChild(make<UnknownIcon>(ICON_SIZE, ICON_SIZE));
    setMouseEnabled(hidden != MYSTERY);
    updateLook();
}

void ItemIcon::setRank() {
    ranks.removeAllChildren();
    if (!itemRef() || !_showRanks)
        return;
    Pips pips = getPips(tooltipSubject());
    pips.count = std::min(pips.count, MOST_PIPS);
    // Many pips move together, to stay on the tile and clear of the quantity.
    const double number = qtyTxt.text().empty() ? 0 : PIP_STEP + qtyTxt.textWidth() / ranks.scaleX();
    // With no quantity, five pips keep the full step of 8, since 48 / 4 = 12, and ten get floor(48
    // / 9) = 5. If the quantity takes 24, five pips get 24 / 4 = 6. A single pip needs no step,
    // which also avoids a division by zero.
    const double step = pips.count > 1 ? std::min(PIP_STEP, std::floor((ICON_SIZE - number) / (pips.count - 1))) : 0;
    for (int i = 0; i < pips.count; ++i)
        ranks.addChild(make<ItemRankTile>(i < pips.reached ? pips.fill : ItemRankTile::FRAME_EMPTY))->setX(i * step);
}

void ItemIcon::showComparison() {
    playComparison(itemRef() ? getComparisonMark(tooltipSubject()) : ItemCompareWidget::COMPARE_EQUAL);
}

// The widget is made at the first mark that differs from COMPARE_EQUAL, so tiles that are never
// marked go without. Once there, it is also told of COMPARE_EQUAL, which is how hideComparison()
// reaches it.
void ItemIcon::playComparison(const std::string& label) {
    if (!_compare && label != ItemCompareWidget::COMPARE_EQUAL)
        _compare = part<Sprite>("compare").addChild(make<ItemCompareWidget>());
    if (_compare)
        _compare->setCompare(label);
}

std::string ItemIcon::getComparison() const {
    return _compare && _compare->visible() ? _compare->currentLabel() : "";
}

void ItemIcon::loadAssets() {
    // Takes effect once. A picture that setAsset() has already put in is kept.
    if (!std::exchange(_loaded, true) && !_asset)
        updatePicture();
}

void ItemIcon::setVisible(bool visible) {
    GameItemSprite::setVisible(visible);
    if (visible)
        loadAssets();
}
