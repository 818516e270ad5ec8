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

int slotOf(Subject subject) {
    const auto* piece = subject.itemAs<EquipmentRef>();
    return piece ? Equipment::getAvailableSlot(piece->equipmentType()) : -1;
}

bool canEquip(Subject subject) {
    return slotOf(subject) >= 0 && !(subject.qty > 0 && compareItem(subject).inUse);
}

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

void tell(Subject subject, EventType<ItemEvent> event) {
    if (subject.listener)
        subject.listener->dispatchEvent(event);
}

After nothing(Subject) {
    return STAY;
}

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
    if (!subject.itemRef->allowPurchase()) {
        showErrorCode(ErrorCode::ALREADY_PURCHASED);
        return STAY;
    }
    if (buyForMoney(*subject.itemRef))
        return STAY;
    const PurchaseOptions options{.qty = subject.qty, .data = subject.data};
    std::optional<Purchase> purchase = priceItem(subject.itemRef, options);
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
    if (consumable && consumable->consumableType == ConsumableRef::CONSUMABLE_TYPE_LOOT && subject.qty > 1 &&
        !std::ranges::count(SINGLE_BOXES, consumable->id)) {
        doUseConsumableSelectQty({subject.itemRef, subject.qty});
        return CLOSE;
    }
    std::vector<std::string> replaced;
    if (consumable)
        for (const Ref<ConsumableModifierData>& effect :
             me().getConsumableModifiersWithMatchingModifiers(consumable->modifiers))
            if (effect->isActive())
                replaced.push_back(effect->consumableRef->coloredName());
    doUseConsumableConfirm({subject.itemRef, 1},
                           replaced.empty() ? ""
                                            : "ui_use_consumable_replace_confirm"_text(
                                                  {subject.itemRef->coloredName(), Util::joinByCommas(replaced)}));
    return CLOSE;
}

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

After select(Subject subject) {
    tell(subject, subject.type == ItemTooltip::TYPE_SELECT ? ItemEvent::ITEM_SELECT : ItemEvent::ITEM_DESELECT);
    return AppInfo::isMobile() ? CLOSE : REBUILD;
}

After reforge(Subject subject) {
    showItemReforgeWindow(subject.itemRef, priceTiles(subject));
    return CLOSE;
}

After release(Subject subject) {
    tell(subject, ItemEvent::ITEM_SELECT);
    return CLOSE;
}

After identify(Subject subject) {
    doUseConsumableConfirm({subject.itemRef, 1}, "ui_identify_confirm"_text({subject.itemRef->coloredName()}));
    return CLOSE;
}

After trade(Subject subject) {
    showCraftTradeWindow(CraftBook::getItemTradeRefs(*subject.itemRef));
    return CLOSE;
}

After summon(Subject subject) {
    doUseConsumableConfirm({subject.itemRef, 1}, "ui_summon_confirm"_text({subject.itemRef->coloredName()}));
    return CLOSE;
}

struct FreeItemAdvert : LoginPart {};

// The advert outlasts the tooltip.
After advert(Subject) {
    watchAd(&mine<FreeItemAdvert>(), {.completed = [](int) {
        ask(me(), CharacterDALC::doShopAdReward(),
            {.apply = [](const Message& reply) { receiveItems(reply, {.name = "ad_dungeon_reward_name"_text()}); }});
    }});
    return CLOSE;
}

const ItemAction ACTIONS[] = {
    {"ui_question_mark"_text, never, nothing},
    {"ui_equip"_text, canEquip, equip},
    {"ui_unequip"_text, isEquipment, unequip},
    {"ui_change"_text, always, change},
    {"ui_buy"_text, canBuy, buy},
    {"ui_sell"_text, never, nothing},
    {"ui_use"_text, canUse, use},
    {"ui_view"_text, isNoEquipment, view},
    {"ui_exchange"_text, canExchange, exchange},
    {"ui_upgrade"_text, canUpgrade, upgrade},
    {"ui_select"_text, always, select},
    {"ui_deselect"_text, always, select},
    {"ui_reforge"_text, canReforge, reforge},
    {"ui_release"_text, isHeld, release},
    {"ui_identify"_text, canIdentify, identify},
    {"ui_trade"_text, isNoEquipment, trade},
    {"ui_summon"_text, isNoEquipment, summon},
    {"ui_ad_view"_text, isNoEquipment, advert},
};
static_assert(std::size(ACTIONS) == ItemTooltip::TYPE_COUNT);

}  // namespace
}  // namespace itemActions

const ItemAction& ItemAction::of(int type) {
    return itemActions::ACTIONS[type > 0 && type < ItemTooltip::TYPE_COUNT ? type : 0];
}

ItemTooltip::Type getItemTooltipType(const ItemRef& item, bool worn) {
    if (item.itemType == ItemRef::ITEM_TYPE_EQUIPMENT)
        return worn && getWornPiece(item) == &item ? ItemTooltip::TYPE_UNEQUIP : ItemTooltip::TYPE_EQUIP;
    if (const auto* consumable = dynamic_cast<const ConsumableRef*>(&item); consumable && consumable->inventoryUsable())
        return ItemTooltip::TYPE_USE;
    if (item.itemType == ItemRef::ITEM_TYPE_ENCHANT)
        return ItemTooltip::TYPE_IDENTIFY;
    if (item.itemType == ItemRef::ITEM_TYPE_MOUNT)
        return ItemTooltip::TYPE_SUMMON;
    return activity() >= Activity::BATTLE || CraftBook::getItemTradeRefs(item).empty() ? ItemTooltip::TYPE_NONE
                                                                                       : ItemTooltip::TYPE_TRADE;
}

bool getShopAdFlag(const ItemRef& item) {
    return item.shopAdFlag && AppInfo::adsAvailable();
}
