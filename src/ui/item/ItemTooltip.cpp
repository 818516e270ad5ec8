#include "ui/item/ItemTooltip.h"

#include "events/item/ItemEvent.h"
#include "model/character/Character.h"
#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"
#include "model/mount/Mounts.h"
#include "model/platform/AppInfo.h"
#include "runtime/input/Pointer.h"
#include "runtime/platform/Application.h"
#include "runtime/time/RunClock.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"
#include "ui/item/ItemActions.h"
#include "ui/item/ItemStats.h"
#include "ui/item/ItemTooltipContainer.h"

namespace {

// Keeps the marks that stick out of a tile in sight.
constexpr double TARGET_MARGIN = 4;

Weak<ItemTooltip>& openTooltip() {
    static Weak<ItemTooltip> tooltip;
    return tooltip;
}

// What the player uses in the place of the subject's item, if that is something else.
std::optional<ItemTooltipSubject> getWornSubject(const ItemTooltipSubject& subject) {
    if (!subject.compare || subject.qty <= 0 || compareItem(subject).inUse)
        return {};
    ItemTooltipSubject worn;
    worn.itemRef = getWornPiece(*subject.itemRef);
    if (const Ref<MountData> ridden = me().mounts->getMountEquipped(); ridden && subject.itemAs<MountRef>()) {
        worn.itemRef = ridden->mountRef;
        worn.data = ridden;
    }
    return worn.itemRef ? std::optional(worn) : std::nullopt;
}

}  // namespace

ItemTooltip::ItemTooltip(const ItemTooltipSubject& subject)
    : _subject(subject),
      _itemContainer(make<ItemTooltipContainer>(subject)) {
    setMouseEnabled(false);
    addChild(_itemContainer);
    if (subject.listener && !AppInfo::isMobile())
        subject.listener->addEventListener(MouseEvent::CLICK, this, &ItemTooltip::execute);
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &ItemTooltip::checkTarget);
}

ItemTooltip::~ItemTooltip() = default;

std::string ItemTooltip::getTypeName(int type) {
    return ItemAction::of(type).label();
}

std::string ItemTooltip::getTypeDesc(int type) {
    return lang::UI_ITEM_TOOLTIP_DESC({getTypeName(type)});
}

void ItemTooltip::placeBeside(const DisplayObject& target) {
    const Rectangle box = target.box(), &screen = Screen::BOUNDS();
    const Point corner = Util::localizePoint(Screen::CONTAINER(), target, {box.x, box.y}),
                opposite = Util::localizePoint(Screen::CONTAINER(), target, {box.x + box.width, box.y + box.height});
    const Point middle{(corner.x + opposite.x) / 2, (corner.y + opposite.y) / 2};
    const double gap = std::abs(opposite.x - corner.x) + 2 * TARGET_MARGIN;
    const bool flipped = middle.x < Screen::CENTER().x;
    setX(roundHalfUp(flipped ? middle.x + gap / 2 : middle.x - gap / 2 - _itemContainer->box().width));
    checkEquipped(flipped, gap);

    const Rectangle drawn = bounds();
    const auto within = [](double place, double size, double start, double room) {
        return std::min(std::max(place, start), start + room - size);
    };
    const double left = within(x() + drawn.x, drawn.width, screen.x, screen.width),
                 top = within(middle.y - drawn.height / 2, drawn.height, screen.y, screen.height);
    setPosition(roundHalfUp(left - drawn.x), roundHalfUp(top - drawn.y));
}

// The worn item's card stands on the far side from the target or, if there is room only there, across the target.
void ItemTooltip::checkEquipped(bool flipped, double gap) {
    const std::optional<ItemTooltipSubject> worn = getWornSubject(_subject);
    if (!worn)
        return;
    const Rectangle& screen = Screen::BOUNDS();
    const double width = _itemContainer->box().width;
    const double away = flipped ? width : -width, across = flipped ? -width - gap : width + gap;
    const auto fits = [&](double offset) {
        return x() + offset >= screen.x && x() + offset + width <= screen.x + screen.width;
    };
    addChild(make<ItemTooltipContainer>(*worn))->setX(fits(away) || !fits(across) ? away : across);
}

void ItemTooltip::checkTutorial() {
    _itemContainer->checkTutorial();
}

// Once a frame and not at the removal: lists take their tiles out and put them back within one turn.
void ItemTooltip::checkTarget() {
    const auto* tile = dynamic_cast<const GameItemSprite*>(_subject.listener.get());
    if (!_subject.target || !_subject.target->stage() || (tile && !tile->itemRef()))
        hideItemTooltip();
    else if (tile && tile->itemRef() != _subject.itemRef)
        showItemTooltip(tile->tooltipSubject());
}

// A double press acts once, or it would take off again what it has just put on. Who keeps pressing is heard again.
void ItemTooltip::execute() {
    static std::int64_t acted = 0;
    const Pointer& pointer = Application::current().pointer();
    if (pointer.pressesAgain(pointer.position()) && RunClock::now() < acted + Pointer::DOUBLE_PRESS)
        return;
    acted = RunClock::now();
    const ItemTooltipSubject subject = _subject;
    if (!subject.trigger) {
        if (subject.listener)
            subject.listener->dispatchEvent(ItemEvent::ITEM_SELECT);
        return hideItemTooltip();
    }
    const ItemAction& action = ItemAction::of(subject.type);
    if (!_itemContainer->offersAction() && !getShopAdFlag(*subject.itemRef))
        return;
    const ItemAction::After after = action.run(subject);
    if (after == ItemAction::CLOSE)
        hideItemTooltip();
    else if (after == ItemAction::REBUILD)
        updateItemTooltip();
}

void showItemTooltip(const ItemTooltipSubject& shown) {
    ItemTooltipSubject subject = shown;
    hideItemTooltip();
    if (!subject.itemRef || !subject.target || !subject.target->stage())
        return;
    if (!subject.listener)
        subject.listener = subject.target;
    const auto tooltip = make<ItemTooltip>(subject);
    openTooltip() = tooltip;
    Screen::CONTAINER().addToLayer(tooltip, GameContainer::LAYER_TOOLTIP);
    tooltip->placeBeside(*subject.target);
    tooltip->checkTutorial();
}

void hideItemTooltip() {
    if (ItemTooltip* tooltip = std::exchange(openTooltip(), {}).get()) {
        cancelCallbacks(tooltip);
        tooltip->remove();
    }
}

void updateItemTooltip() {
    if (itemTooltip())
        showItemTooltip(itemTooltip()->subject());
}

void setItemTooltipType(int type) {
    if (itemTooltip())
        itemTooltip()->setType(type);
}

void executeItemTooltip() {
    if (itemTooltip())
        itemTooltip()->execute();
}

ItemTooltip* itemTooltip() {
    return openTooltip().get();
}
