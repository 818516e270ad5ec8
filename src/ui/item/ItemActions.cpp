/*
 * Decides what the button of an item's tooltip says, when it is offered and what a press does.
 * ACTIONS is a table indexed by the tooltip's type, and a row joins a label, a test on the subject
 * and a function to run. That function changes the player's equipment, opens another window or
 * sends an event to the subject's listener, and its result says whether the tooltip stays, closes
 * or is rebuilt. ItemAction::of looks up the row, while getItemTooltipType picks the type that
 * suits an item.
 */
#include "ui/item/ItemActions.h"

#include "dalcs/CharacterDALC.h"
#include "events/item/ItemEvent.h"
#include "hub/Activity.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/consumable/ConsumableModifierData.h"
#include "model/craft/CraftBook.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/familiar/FamiliarBook.h"
#include "model/guild/GuildShopBook.h"
#include "model/language/LanguageLink.h"
#include "model/mount/MountData.h"
#include "model/platform/Adverts.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Strings.h"
#include "server/ErrorCode.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/craft/CraftOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/enchant/EnchantOpeners.h"
#include "ui/equipment/EquipmentOpeners.h"
#include "ui/familiar/FamiliarOpeners.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemPurchase.h"
#include "ui/item/ItemStats.h"
#include "ui/item/ItemUse.h"
#include "ui/mount/MountOpeners.h"
#include "ui/shop/ShopOpeners.h"
#include "ui/shop/Wares.h"
#include "ui/tutorial/Tutorial.h"

namespace itemActions {
namespace {

using Subject = const ItemTooltipSubject&;
using enum ItemAction::After;
using After = ItemAction::After;

// Boxes that are always opened one at a time.
constexpr int SINGLE_BOXES[] = {109, 110, 111, 112, 273};

bool never(Subject) {
    return false;
}

bool always(Subject) {
    return true;
}

bool isEquipment(Subject subject) {
    return subject.itemAs<EquipmentRef>();
}

bool isNoEquipment(Subject subject) {
    return !isEquipment(subject);
}

// Gives -1 for anything but equipment, which canEquip reads as no slot. The function wear passes
// the result on unchecked, so it may only run for rows whose test lets equipment alone through.
int slotOf(Subject subject) {
    const auto* piece = subject.itemAs<EquipmentRef>();
    return piece ? Equipment::getAvailableSlot(piece->equipmentType()) : -1;
}

// A piece that is held and already in use is not offered again. With a qty of 0 the comparison is
// skipped and the slot alone decides.
bool canEquip(Subject subject) {
    return slotOf(subject) >= 0 && !(subject.qty > 0 && compareItem(subject).inUse);
}

// A ware of the guild shop is on sale by its data alone, whatever the item itself says.
bool canBuy(Subject subject) {
    return subject.dataAs<GuildShopRef>() || subject.itemRef->getPurchasable() || fishingShopSells(*subject.itemRef);
}

bool canUse(Subject subject) {
    return subject.itemAs<ConsumableRef>();
}

bool canExchange(Subject subject) {
    return subject.itemRef->exchangeable();
}

bool canUpgrade(Subject subject) {
    return isEquipment(subject) && !subject.itemRef->upgrades.empty();
}

bool canReforge(Subject subject) {
    return isEquipment(subject) && !subject.itemRef->getReforgeableItems().empty();
}

bool isHeld(Subject subject) {
    return subject.qty > 0;
}

bool canIdentify(Subject subject) {
    return subject.itemAs<EnchantRef>() || subject.itemAs<MountRef>();
}

std::vector<int> priceTiles(Subject subject) {
    return getPriceTiles(*subject.itemRef, subject.data);
}

// Without a listener the event is dropped, and the caller still returns its usual result.
void tell(Subject subject, EventType<ItemEvent> event) {
    if (subject.listener)
        subject.listener->dispatchEvent(event);
}

// Fills the rows that are never offered, so that `run` is not null in any row.
After nothing(Subject) {
    return STAY;
}

// A null piece empties the slot. The local equipment has to change first, because the save is
// given that same object. The tooltip's type is switched to the opposite action before REBUILD, so
// the button turns from equip to unequip or back.
After wear(Subject subject, const Ref<EquipmentRef>& piece) {
    me().equipment->setEquipmentSlot(piece, slotOf(subject));
    CharacterDALC::doSaveEquipment(*me().equipment);
    AudioManager::playSoundLink(piece ? SoundRef::EQUIP : SoundRef::UNEQUIP);
    setItemTooltipType(piece ? ItemTooltip::TYPE_UNEQUIP : ItemTooltip::TYPE_EQUIP);
    return REBUILD;
}

After equip(Subject subject) {
    return wear(subject, subject.itemAs<EquipmentRef>());
}

After unequip(Subject subject) {
    return wear(subject, nullptr);
}

// Mounts and equipment have windows of their own to choose from; for other items the listener has
// to act on the event. Only the mount window leaves the tooltip open.
After change(Subject subject) {
    if (subject.itemAs<MountRef>()) {
        showMountSelectWindow(findCharacterWindow());
        return STAY;
    }
    if (isEquipment(subject))
        showItemOwned(subject.itemRef);
    else
        tell(subject, ItemEvent::ITEM_SELECT);
    return CLOSE;
}

// The tutorial's first purchase asks no question.
After buy(Subject subject) {
    // An item that may not be bought again is turned away before any price or payment comes up.
    if (!subject.itemRef->allowPurchase()) {
        showErrorCode(ErrorCode::ALREADY_PURCHASED);
        return STAY;
    }
    // A true result ends the purchase here, so no in-game price is worked out and no second
    // question is asked.
    if (buyForMoney(*subject.itemRef))
        return STAY;
    const PurchaseOptions options{.qty = subject.qty, .data = subject.data};
    std::optional<Purchase> purchase = priceItem(subject.itemRef, options);
    // The direct purchase needs a price and the exact point in the tutorial where the shop tile is
    // done and the confirmation is not. The confirmation is marked as done before buying, so the
    // next purchase goes through the normal question.
    if (purchase && Tutorial::getState(Tutorial::SHOP_ITEM_TILE) && !Tutorial::getState(Tutorial::SHOP_ITEM_CONFIRM)) {
        Tutorial::setState(Tutorial::SHOP_ITEM_CONFIRM);
        purchase->context = ECONOMY_CONTEXT_TUTORIAL;
        doItemPurchase(*purchase);
        showShopFirstTab();
    } else {
        confirmItemPurchase(subject.itemRef, options);
    }
    return CLOSE;
}

After use(Subject subject) {
    const auto* consumable = subject.itemAs<ConsumableRef>();
    // Only a stack of loot boxes asks how many to open. A stack of 5 boxes with id 109 fails the
    // last test and goes on below, where one is used.
    if (consumable && consumable->consumableType == ConsumableRef::CONSUMABLE_TYPE_LOOT && subject.qty > 1 &&
        !std::ranges::count(SINGLE_BOXES, consumable->id)) {
        doUseConsumableSelectQty({subject.itemRef, subject.qty});
        return CLOSE;
    }
    // Collects the names of active effects whose modifiers match those of this consumable, since
    // they would be replaced. They are put into the question, so the player knows what is lost.
    std::vector<std::string> replaced;
    if (consumable)
        for (const Ref<ConsumableModifierData>& effect :
             me().getConsumableModifiersWithMatchingModifiers(consumable->modifiers))
            if (effect->isActive())
                replaced.push_back(effect->consumableRef->coloredName());
    doUseConsumableConfirm({subject.itemRef, 1},
                           replaced.empty() ? ""
                                            : lang::UI_USE_CONSUMABLE_REPLACE_CONFIRM(
                                                  {subject.itemRef->coloredName(), Util::joinByCommas(replaced)}));
    return CLOSE;
}

// A familiar is recognised by the item, but a mount or an enchant by the data of an actual piece.
// Without such data they fall through to the contents window like any other item.
After view(Subject subject) {
    if (auto* familiar = subject.itemAs<FamiliarRef>())
        showFamiliarWindow(familiar, priceTiles(subject));
    else if (auto* mount = subject.dataAs<MountData>())
        showMountWindow(mount, getItemTier(subject), true);
    else if (auto* enchant = subject.dataAs<EnchantData>())
        showEnchant(enchant, true);
    else
        DialogManager::showDialog(make<ItemContentsWindow>(subject.itemRef, subject.qty, subject.data),
                                  {.currencies = priceTiles(subject)});
    return CLOSE;
}

// The number comes from the character's inventory and not from subject.qty, so the window is given
// all that the player owns.
After exchange(Subject subject) {
    showItemExchangeWindow({subject.itemRef, me().getItemQty(*subject.itemRef)}, priceTiles(subject));
    return CLOSE;
}

After upgrade(Subject subject) {
    validateTutorialState(Tutorial::CRAFT_UPGRADE_ICON);
    if (auto* piece = subject.itemAs<EquipmentRef>())
        showEquipmentUpgradeWindow(piece, priceTiles(subject));
    return CLOSE;
}

// Serves the rows for both selecting and deselecting; the subject's type decides which event goes
// out.
After select(Subject subject) {
    tell(subject, subject.type == ItemTooltip::TYPE_SELECT ? ItemEvent::ITEM_SELECT : ItemEvent::ITEM_DESELECT);
    return AppInfo::isMobile() ? CLOSE : REBUILD;
}

After reforge(Subject subject) {
    showItemReforgeWindow(subject.itemRef, priceTiles(subject));
    return CLOSE;
}

// Changes nothing itself: the listener gets the same event as for a selection and has to do the
// releasing.
After release(Subject subject) {
    tell(subject, ItemEvent::ITEM_SELECT);
    return CLOSE;
}

// Uses exactly one item through the same path as use(), but with its own question and without the
// check for replaced effects.
After identify(Subject subject) {
    doUseConsumableConfirm({subject.itemRef, 1}, lang::UI_IDENTIFY_CONFIRM({subject.itemRef->coloredName()}));
    return CLOSE;
}

After trade(Subject subject) {
    showCraftTradeWindow(CraftBook::getItemTradeRefs(*subject.itemRef));
    return CLOSE;
}

After summon(Subject subject) {
    doUseConsumableConfirm({subject.itemRef, 1}, lang::UI_SUMMON_CONFIRM({subject.itemRef->coloredName()}));
    return CLOSE;
}

// Adds nothing to its base; it is a distinct type by which mine<>() supplies the object that
// watchAd is given.
struct FreeItemAdvert : LoginPart {};

// The advert outlasts the tooltip.
After advert(Subject) {
    // The reward is requested only in the completed callback, and the items are received when the
    // server's reply is applied. Both the advert and the request are given owners other than the
    // tooltip.
    watchAd(&mine<FreeItemAdvert>(), {.completed = [](int) {
        ask(me(), CharacterDALC::doShopAdReward(),
            {.apply = [](const Message& reply) { receiveItems(reply, {.name = lang::AD_DUNGEON_REWARD_NAME()}); }});
    }});
    return CLOSE;
}

// The rows must stand in the order of ItemTooltip::Type, because the type is the index. A new type
// needs its row at the same position: the assertion below compares the number of rows and would
// not notice two that were swapped.
const ItemAction ACTIONS[] = {
    {lang::UI_QUESTION_MARK, never, nothing},
    {lang::UI_EQUIP, canEquip, equip},
    {lang::UI_UNEQUIP, isEquipment, unequip},
    {lang::UI_CHANGE, always, change},
    {lang::UI_BUY, canBuy, buy},
    {lang::UI_SELL, never, nothing},
    {lang::UI_USE, canUse, use},
    {lang::UI_VIEW, isNoEquipment, view},
    {lang::UI_EXCHANGE, canExchange, exchange},
    {lang::UI_UPGRADE, canUpgrade, upgrade},
    {lang::UI_SELECT, always, select},
    {lang::UI_DESELECT, always, select},
    {lang::UI_REFORGE, canReforge, reforge},
    {lang::UI_RELEASE, isHeld, release},
    {lang::UI_IDENTIFY, canIdentify, identify},
    {lang::UI_TRADE, isNoEquipment, trade},
    {lang::UI_SUMMON, isNoEquipment, summon},
    {lang::UI_AD_VIEW, isNoEquipment, advert},
};
static_assert(std::size(ACTIONS) == ItemTooltip::TYPE_COUNT);

}  // namespace
}  // namespace itemActions

// A number such as -1 or TYPE_COUNT gives row 0, whose test always fails, so the table is not read
// out of bounds and no action is offered.
const ItemAction& ItemAction::of(int type) {
    return itemActions::ACTIONS[type > 0 && type < ItemTooltip::TYPE_COUNT ? type : 0];
}

// The first rule that fits wins, and trading comes last, for items that have no use of their own.
// A consumable that is not usable from the inventory goes on to the later rules.
ItemTooltip::Type getItemTooltipType(const ItemRef& item, bool worn) {
    // The worn piece is compared by address, so an equal piece held in another object still gets
    // the type for equipping.
    if (item.itemType == ItemRef::ITEM_TYPE_EQUIPMENT)
        return worn && getWornPiece(item) == &item ? ItemTooltip::TYPE_UNEQUIP : ItemTooltip::TYPE_EQUIP;
    if (const auto* consumable = dynamic_cast<const ConsumableRef*>(&item); consumable && consumable->inventoryUsable())
        return ItemTooltip::TYPE_USE;
    if (item.itemType == ItemRef::ITEM_TYPE_ENCHANT)
        return ItemTooltip::TYPE_IDENTIFY;
    if (item.itemType == ItemRef::ITEM_TYPE_MOUNT)
        return ItemTooltip::TYPE_SUMMON;
    // Relies on the order of Activity: from LOOT upwards no trade is offered, and the trades are
    // not even looked up.
    return activity() >= Activity::LOOT || CraftBook::getItemTradeRefs(item).empty() ? ItemTooltip::TYPE_NONE
                                                                                     : ItemTooltip::TYPE_TRADE;
}

bool getShopAdFlag(const ItemRef& item) {
    return item.shopAdFlag && AppInfo::adsAvailable();
}
