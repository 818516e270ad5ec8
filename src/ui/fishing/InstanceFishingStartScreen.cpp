/*
 * Shows the gear in use and lets the cast begin once it is complete and a contest is running.
 * update() rebuilds everything from the character's present state, so each change simply calls it
 * again: a new inventory, a choice from a list, or the start or end of a contest. Changes of gear
 * are also passed to the controller, which tells the room.
 */
#include "ui/fishing/InstanceFishingStartScreen.h"

#include "events/item/ItemEvent.h"
#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/character/Character.h"
#include "model/character/FishingGear.h"
#include "model/character/Inventory.h"
#include "model/character/Me.h"
#include "model/equipment/EquipmentRef.h"
#include "model/fishing/FishingEventBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/SaveState.h"
#include "ui/display/DisplayColor.h"
#include "ui/fishing/InstanceFishingInterface.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemListWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemTooltip.h"
#include "ui/tutorial/Tutorial.h"

InstanceFishingStartScreen::InstanceFishingStartScreen(InstanceFishingInterface& controller)
    : InstanceFishingScreen(controller, {"fishing/InstanceFishingStartScreen", "startBtn", Tutorial::FISHING_START, 170,
                                         MouseEvent::CLICK}) {
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &InstanceFishingStartScreen::onInventoryChange);
    _contestChange->addEventListener(Event::COMPLETE, this, &InstanceFishingStartScreen::update);
    // The class is named because virtual dispatch in a constructor reaches no further than this
    // class anyway.
    InstanceFishingStartScreen::update();
}

void InstanceFishingStartScreen::update() {
    const FishingGear gear(me());
    showPiece("rod", gear.rod, FishingGear::getFishingRods(me()), &SaveState::setFishingRod);
    showPiece("bobber", gear.bobber, me().inventory->getItemsByType(ItemRef::ITEM_TYPE_BOBBER),
              &SaveState::setFishingBobber);
    showPiece("bait", gear.bait, me().inventory->getItemsByType(ItemRef::ITEM_TYPE_BAIT), &SaveState::setFishingBait);
    const Ref<EventRef> contest = FishingEventBook::getCurrentEventRef(), next = FishingEventBook::getNextEventRef();
    // Each of the three pieces is required, and so is a running contest; a coming one is not
    // enough.
    setReady(gear.rod && gear.bobber && gear.bait && contest);
    // During a contest the deadline is its end, otherwise the start of the next. When it passes,
    // update() runs again and sets the following one. With neither, no date is set.
    if (contest || next)
        _contestChange->setDate(std::int64_t(contest ? contest->endDate : next->startDate));
}

void InstanceFishingStartScreen::onInventoryChange() {
    update();
    // Not every change of the inventory touches the gear, so updateGear() compares before it sends
    // anything.
    controller.updateGear();
}

// `save` is the SaveState setter for this kind of gear, which lets one method serve rod, bobber
// and bait. A missing piece gets a tile with quantity 0 that is disabled, so no list opens from
// it.
void InstanceFishingStartScreen::showPiece(const std::string& name, const Ref<ItemRef>& piece, const ItemDatas& choices,
                                           Save save) {
    ItemIcon& tile =
        place(name, make<ItemIcon>(piece, piece ? me().getItemQty(*piece) : 0, ItemIconOptions{.clickable = true}));
    tile.setItemTooltip(piece, {.type = ItemTooltip::TYPE_CHANGE, .compare = false, .trigger = false});
    // The lambda copies `choices` and `save`, since it runs long after this call has returned. The
    // list offers what the inventory held at the last update().
    tile.on(ItemEvent::ITEM_SELECT, this, [=, this] { choose(choices, save); });
    Util::setObjectEnabled(&tile, bool(piece));
}

void InstanceFishingStartScreen::choose(const ItemDatas& choices, Save save) {
    ItemListWindow* list = showItems(choices, {.compare = false, .name = lang::UI_SELECT(), .select = true});
    list->on(Event::SELECT, this, [=, this] {
        list->scrollOut();
        (saveState().*save)(me().id(), list->selectedItem()->id);
        // The choice is saved first, because sendFishingStart() and update() both build a new
        // FishingGear and would otherwise work with the old piece.
        controller.sendFishingStart();
        update();
    });
}

void InstanceFishingStartScreen::act() {
    controller.doFishingCasting();
}
