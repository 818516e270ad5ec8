/*
 * Prices an item, asks the player to confirm, and carries out the purchase. confirmItemPurchase()
 * gets a Purchase from priceItem(), and on a yes passes it to the caller's `confirm` or to
 * doItemPurchase(), which sends it to the server. The reply is handled in two halves:
 * applyPurchase() changes the character and reports the sale, then showPurchase() opens the
 * windows that follow from it. The balances in a reply are taken over after a sale and after a
 * refusal alike.
 */
#include "ui/item/ItemPurchase.h"

#include "dalcs/MerchantDALC.h"
#include "model/audio/AudioManager.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/character/ShopRotation.h"
#include "model/currency/CurrencyRef.h"
#include "model/guild/GuildShopBook.h"
#include "model/language/LanguageLink.h"
#include "model/platform/GameAnalytics.h"
#include "model/service/ServiceRef.h"
#include "model/sound/SoundRef.h"
#include "model/tutorial/TutorialState.h"
#include "model/utility/Numbers.h"
#include "server/ErrorCode.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemUse.h"
#include "ui/shop/Wares.h"

namespace {

std::string questionOf(const Purchase& purchase) {
    return getPurchaseQuestion(purchase.itemRef->coloredName(), purchase.qty, purchase.currencyCost,
                               CurrencyRef::getCurrencyName(purchase.currencyID));
}

// The tile of the price, and that of what a service fills.
std::vector<int> getQuestionTiles(const Purchase& purchase) {
    std::vector<int> tiles;
    // Honor gets no tile, here as in getPriceTiles().
    if (purchase.currencyID != CurrencyRef::CURRENCY_HONOR)
        tiles.push_back(purchase.currencyID);
    const auto* service = dynamic_cast<const ServiceRef*>(purchase.itemRef.get());
    if (!service)
        return tiles;
    // A service of type gold fills gold, and others name their currency themselves. Buying gold
    // with credits thus shows the credits tile and then the gold tile.
    const int filled =
        service->serviceType == ServiceRef::SERVICE_TYPE_GOLD ? CurrencyRef::CURRENCY_GOLD : service->getCurrencyID();
    if (filled == CurrencyRef::CURRENCY_GOLD || filled == CurrencyRef::CURRENCY_ENERGY ||
        filled == CurrencyRef::CURRENCY_TICKETS)
        tiles.push_back(filled);
    return tiles;
}

// Null unless the reply's item is a service, so callers use the result as the test as well.
Ref<ServiceRef> boughtService(const Message& reply) {
    return boost::dynamic_pointer_cast<ServiceRef>(ItemRef::fromMessage(reply));
}

// Credits and gold add to the player's running totals of what was spent. Honor has no total here,
// but the economy transaction is checked for any currency.
void reportPurchase(const Purchase& purchase, const Message& reply, const ItemDatas& added) {
    reportCreditsPurchase(purchase);
    if (purchase.currencyID == CurrencyRef::CURRENCY_CREDITS) {
        gameAnalytics().itemUse(purchase.itemRef->name(), purchase.qty);
        myAnalytics().adjustValue(Analytics::CREDITS_SPENT, purchase.currencyCost, false);
    } else if (purchase.currencyID == CurrencyRef::CURRENCY_GOLD) {
        myAnalytics().adjustValue(Analytics::GOLD_SPENT, purchase.currencyCost, false);
    }
    FernwickAnalytics::checkEconomyTransaction(
        {ECONOMY_TYPE_PURCHASE_ITEM, purchase.context, CURRENCY_TYPE_BOUGHT, false, purchase.itemRef}, reply, {},
        added);
}

void applyBalances(const Message& reply) {
    me().checkCurrencyChanges(reply, true);
    me().shopRotation->checkChanges(reply);
}

void applyPurchase(const Purchase& purchase, const Message& reply) {
    const ItemDatas added = ItemData::listFromMessage(reply);
    me().addItems(added);
    AudioManager::playSoundLink(SoundRef::PURCHASE);
    if (const Ref<ServiceRef> service = boughtService(reply)) {
        me().checkTimerChanges(reply);
        if (service->serviceType == ServiceRef::SERVICE_TYPE_STAT_RESET)
            applyStats(reply);
    }
    checkTutorialChanges();
    // Comes before applyBalances(), so the economy check runs while the balances in the reply have
    // not yet been taken over.
    reportPurchase(purchase, reply, added);
    applyBalances(reply);
    // Sent last, so that listeners find both the new items and the new balances.
    DialogManager::DISPATCHER().dispatchEvent(DialogEvent::PURCHASE_COMPLETE);
}

// What must be used, and what must be chosen, take the place of the list of what was bought.
void showPurchase(const Message& reply) {
    const ItemDatas added = ItemData::listFromMessage(reply);
    const Ref<ServiceRef> service = boughtService(reply);
    // Called ahead of the branches, so a forced consumable is used even when a service's window
    // opens. If one was used, the list of bought items is left out.
    const bool used = useForcedConsumable(added);
    if (service && service->serviceType == ServiceRef::SERVICE_TYPE_STAT_RESET)
        showCharacterStatWindow();
    else if (service && service->serviceType == ServiceRef::SERVICE_TYPE_CUSTOMIZE)
        showCharacterCustomizeWindow();
    else if (!used && !added.empty())
        showItems(added, {.added = true});
}

}  // namespace

// Anything offered through a GuildShopRef costs honor, whatever currency the item itself names.
// Null data falls back to the item's own.
int getPriceCurrency(const ItemRef& item, const Ref<Object>& data) {
    return dynamic_cast<GuildShopRef*>(data.get()) ? CurrencyRef::CURRENCY_HONOR : item.getCostCurrencyID();
}

// Empty for a null item, a quantity below 1, or a cost that is negative or too large. The cost is
// held in 64 bits until it is checked: 3,000,000,000 is above the 2,147,483,647 that an int holds,
// and gives no purchase instead of a wrapped number.
std::optional<Purchase> priceItem(const Ref<ItemRef>& item, const PurchaseOptions& options) {
    if (!item || options.qty < 1)
        return {};
    const int currencyID = getPriceCurrency(*item, options.data);
    const std::int64_t cost = item->getCost(currencyID, options.qty);
    if (cost < 0 || cost > std::numeric_limits<int>::max())
        return {};
    return Purchase{item, currencyID, int(cost), options.qty, options.context};
}

DialogWindow* confirmItemPurchase(const Ref<ItemRef>& item, const PurchaseOptions& options) {
    const std::optional<Purchase> purchase = priceItem(item, options);
    if (!purchase) {
        // An item without a usable price is answered with the shortage error of its currency. A
        // null item or a bad quantity returns null without a message.
        if (item && options.qty > 0) {
            const int currencyID = getPriceCurrency(*item, options.data);
            showErrorCode(currencyID == CurrencyRef::CURRENCY_GOLD      ? ErrorCode::NOT_ENOUGH_GOLD
                          : currencyID == CurrencyRef::CURRENCY_CREDITS ? ErrorCode::NOT_ENOUGH_CREDITS
                                                                        : ErrorCode::NOT_ENOUGH_HONOR);
        }
        return nullptr;
    }
    const auto dialog = make<DialogWindow>(DialogWindow::TYPE_YES_NO, lang::UI_CONFIRM(),
                                           options.question ? options.question(*purchase) : questionOf(*purchase));
    dialog->endWith(options.owner);
    // The lambda copies the item, options and first price, as it runs long after this call. If the
    // price was 100 and is now 150, the player is asked again with 150; if there is no price any
    // more, the new call shows the error. The handler is tied to the caller's owner when it runs
    // the caller's `confirm`, and otherwise to the dialog.
    dialog->on(DialogEvent::DIALOG_YES, options.confirm ? options.owner : dialog.get(), [=] {
        // A sale may have ended while the question stood.
        if (priceItem(item, options) != purchase)
            confirmItemPurchase(item, options);
        else if (options.confirm)
            options.confirm(*purchase);
        else
            doItemPurchase(*purchase);
    });
    return DialogManager::showDialog(dialog, {.currencies = getQuestionTiles(*purchase)});
}

// Sends the currency and cost that the player agreed to along with the item, not a price worked
// out afresh. `apply` captures the purchase by value, because the caller's may be gone when the
// reply comes.
void doItemPurchase(const Purchase& purchase) {
    const ItemRef& item = *purchase.itemRef;
    ask(me(),
        MerchantDALC::doItemPurchase(item.id, item.itemType, purchase.currencyID, purchase.currencyCost, purchase.qty),
        {.always =
             [](const Message& reply) {
                 // A refusal tells the true balances, too.
                 if (reply.has(wire::ERROR_CODE))
                     applyBalances(reply);
             },
         .apply = [purchase](const Message& reply) { applyPurchase(purchase, reply); },
         .show = showPurchase});
}

void reportCreditsPurchase(const Purchase& purchase) {
    if (purchase.currencyID == CurrencyRef::CURRENCY_CREDITS)
        gameAnalytics().itemPurchase(purchase.itemRef->name(), purchase.qty, purchase.currencyCost);
}

std::vector<int> getPriceTiles(const ItemRef& item, const Ref<Object>& data) {
    const int currencyID = getPriceCurrency(item, data);
    // An item with neither a credits nor a gold cost above 0 has no price to show a balance for.
    if (currencyID == CurrencyRef::CURRENCY_HONOR || (item.costCreditsRaw <= 0 && item.costGoldRaw <= 0))
        return {};
    return {currencyID};
}
