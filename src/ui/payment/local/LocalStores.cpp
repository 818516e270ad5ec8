#include "ui/payment/local/LocalStores.h"

#include <nlohmann/json.hpp>

#include "dalcs/MerchantDALC.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/PaymentForms.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "runtime/net/Http.h"
#include "runtime/storage/Storage.h"
#include "runtime/text/Markup.h"
#include "runtime/time/RunClock.h"
#include "ui/payment/local/LocalStoreSheet.h"
#include "ui/payment/utility/PaymentUtility.h"
#include "ui/platform/local/LocalServices.h"

namespace {

// Shows the sheet and, once the player has paid, tells the world's order service before it tells the game.
void checkOut(Object* kit, const std::string& productID, const LocalStoreSheet::Done& done) {
    const nlohmann::json order = {{"sProductIndex", productID},
                                  {"sUserId", saveState().characterID()},
                                  {"platform", AppInfo::platform()},
                                  {"device", AppInfo::getUID()}};
    LocalStoreSheet::show(productID, [=, store = Weak(kit)](bool paid) {
        if (!paid || !store)
            return done(false);
        Http::send({.url = AppInfo::getAndroidRequestOrderURL(), .form = {{"data", toBase64(order.dump())}}},
                   store.get(), [done](const HttpResponse& response) { done(response.ok); });
    });
}

void queryTrades(LocalChannel& channel) {
    const nlohmann::json query = {{"device", AppInfo::getUID()}};
    Http::send({.url = AppInfo::getAndroidQueryOrderURL(), .form = {{"data", toBase64(query.dump())}}}, &channel,
               [&channel](const HttpResponse& response) {
                   for (const Json& product : parseJSON(response.body))
                       channel.report("iabPurchaseSucceeded", asText(product));
               });
}

// Steam opens its overlay when the game server has started a purchase.
void addSteamOverlay(LocalSteamworks& steam) {
    MerchantDALC::on(MerchantDALC::PAYMENT_STEAM_START, &steam, [&steam](const Message& reply) {
        const Ref<PaymentUtility> order = PaymentUtility::findOpen();
        if (!order || reply.has(wire::ERROR_CODE) || steam.outcome == LocalKit::SILENT)
            return;
        steam.report(SteamworksEvent::OVERLAY_ACTIVATED);
        LocalStoreSheet::show(order->product.paymentID, [kit = Weak(&steam)](bool paid) {
            if (kit)
                kit->report(SteamworksEvent::MICRO_TXN_AUTHORIZATION, paid);
        });
    });
}

std::filesystem::path transactionsFile() {
    return storageFolder() / "local-app-store.json";
}

void keepTransactions(const std::map<std::string, std::string>& open) {
    writeFileSafely(transactionsFile(), nlohmann::json(open).dump());
}

}  // namespace

void addLocalStores(Services& kits, int platform) {
    if (platform == AppInfo::PLATFORM_ANDROID) {
        auto& channel = local<LocalChannel>(kits.extensions.at(AndroidIAB::EXTENSION_ID));
        channel.checkout = [&channel](const Json& order, const LocalStoreSheet::Done& done) {
            checkOut(&channel, order.value("sProductIndex", ""), done);
        };
        channel.queryTrades = [&channel] { queryTrades(channel); };
    } else if (platform == AppInfo::PLATFORM_FERNWICK) {
        LocalPortalMtx& mtx = *local<LocalPortalPage>(kits.portalPage).mtx;
        mtx.checkout = std::bind_front(checkOut, &mtx);
    } else if (platform == AppInfo::PLATFORM_STEAM) {
        addSteamOverlay(local<LocalSteamworks>(kits.steamworks));
    } else if (platform == AppInfo::PLATFORM_IOS) {
        kits.store.appStore = make<LocalAppStore>();
    } else if (platform == AppInfo::PLATFORM_FACEBOOK) {
        kits.store.page = make<LocalCanvasPage>();
    }
}

std::map<std::string, std::string> LocalAppStore::openTransactions() try {
    return nlohmann::json::parse(readFile(transactionsFile()).value_or("{}"));
} catch (const nlohmann::json::exception&) {
    return {};
}

std::string LocalAppStore::openTransaction(const std::string& productID) {
    const std::string transactionID = std::to_string(RunClock::wallTime());
    auto open = openTransactions();
    open[transactionID] = productID;
    keepTransactions(open);
    return transactionID;
}

void LocalAppStore::forgetTransactions() {
    std::filesystem::remove(transactionsFile());
}

void LocalAppStore::start() {
    for (const auto& [transactionID, productID] : openTransactions())
        report(transactionID, productID);
}

void LocalAppStore::loadProductDetails(const std::vector<std::string>& productIDs, Object* owner,
                                       std::function<void(const Prices&)> done) {
    record("loadProductDetails", productIDs);
    answer(owner, [productIDs, done](Outcome result) {
        std::map<std::string, std::string> prices;
        for (const std::string& id : productIDs)
            if (const Ref<PaymentRef> product = PaymentBook::lookupID(id))
                prices[id] = plainText(product->cost());
        done(result == SUCCEED ? Prices(prices) : std::nullopt);
    });
}

void LocalAppStore::purchaseProduct(const std::string& productID) {
    record("purchaseProduct", {productID});
    answer(this, [=, this](Outcome result) {
        if (result != SUCCEED)
            return dispatchEvent(
                AppStoreEvent(result == FAIL ? AppStoreEvent::PURCHASE_FAILED : AppStoreEvent::PURCHASE_CANCELLED,
                              {productID, {}, {}}));
        LocalStoreSheet::show(productID, [productID, kit = Ref<LocalAppStore>(this)](bool paid) {
            if (!paid)
                return kit->dispatchEvent(AppStoreEvent(AppStoreEvent::PURCHASE_CANCELLED, {productID, {}, {}}));
            kit->report(openTransaction(productID), productID);
        });
    });
}

void LocalAppStore::report(const std::string& transactionID, const std::string& productID) {
    reportSuccess({productID, transactionID, productID + "#" + transactionID});
}

void LocalAppStore::finishTransaction(const std::string& transactionID) {
    record("finishTransaction", {transactionID});
    auto open = openTransactions();
    open.erase(transactionID);
    keepTransactions(open);
}

bool LocalCanvasPage::addCallback(const std::string&, Object* owner, Callback callback) {
    _owner = owner ? Tie(owner) : Tie();
    _callback = std::move(callback);
    return true;
}

bool LocalCanvasPage::call(const std::string& function, const std::string& arguments) {
    record(function, {arguments});
    if (outcome == FAIL)
        return false;
    checkOut(this, nlohmann::json::parse(arguments).at(0), [page = Ref<LocalCanvasPage>(this)](bool paid) {
        if (const Callback callback = page->_callback; page->_owner.holds())
            callback(paid ? R"({"status": "completed"})" : R"({"status": "failed"})");
    });
    return true;
}
