/*
 * Plays the portal's part on this machine. Purchases, adverts and analytics calls are recorded,
 * and where a real portal would reply later, answer() supplies an outcome that decides which
 * callback or event follows. LocalPortalPage::load() is the entry: it fills in a user if needed
 * and hands its caller a PortalAPI that shares the page's own kits. What the game then does
 * through that API can be read back on those kits.
 */
#include "ui/platform/local/LocalPortal.h"

#include <nlohmann/json.hpp>

#include "model/platform/AppInfo.h"
#include "ui/platform/LocalAdvertWindow.h"

void LocalAnalyticsLibrary::processAnalyticsPayload(const Json& userRecord) {
    record("processAnalyticsPayload");
    // The client comes separately through attach(). A payload that arrives before it is recorded
    // but goes no further.
    if (_client)
        _client->updateFernStaticVars(userRecord);
}

bool LocalAnalyticsLibrary::autoAnalyticsDisabled() const {
    // Without a client this is false, so automatic analytics count as enabled until one is
    // attached.
    return _client && _client->internalServices().getAnalyticsMode() == "none";
}

void LocalAnalyticsLibrary::setStaticVars(const StaticVars& vars) {
    record("setStaticVars", {vars.siteVisitorID, vars.bundleID, vars.platform, vars.deviceType});
}

void LocalAnalyticsLibrary::setCommonPropsCallback(std::function<Json()> callback) {
    // The callback runs once, here, and its result is kept as text. What it would return later
    // does not reach commonProperties.
    setCommonProperties(callback());
}

std::string LocalAnalyticsLibrary::getAutoPropertiesJSON() {
    return jsonText({{"device_type", "local"}});
}

void LocalAnalyticsLibrary::startPurchase(Text productID, const Json& gameFields) {
    record("startPurchase", {productID, jsonText(gameFields)});
}

void LocalAnalyticsLibrary::finishPurchase(Text resultCode, Text transactionID, const Json& gameFields) {
    record("finishPurchase", {resultCode, transactionID, jsonText(gameFields)});
}

void LocalPortalMtx::purchaseItems(const std::vector<std::string>& productIDs, Object* owner,
                                   std::function<void(bool)> done) {
    record("purchaseItems", productIDs);
    // The tie to the owner is tested when the payment ends, not when it begins, because a checkout
    // may stay open for a while. If the tie no longer holds, `done` is not called.
    const auto finish = [done, tie = Tie(owner)](bool paid) {
        if (tie.holds())
            done(paid);
    };
    answer(this, [=, this](Outcome result) {
        // Only the first product reaches the checkout: of "a" and "b" it gets "a". The list must
        // not be empty here, since at() throws.
        if (result == SUCCEED && checkout)
            checkout(productIDs.at(0), finish);
        else
            finish(false);
    });
}

void LocalPortalMtx::requestUserItemList(Object* owner, std::function<void(const Json&)> done) {
    // Built before the answer is asked for, so a change to `items` in the meantime does not show
    // in this reply.
    Json data = Json::array();
    for (const std::string& item : items)
        data.push_back({{"identifier", item}});
    // The items go along even when the outcome is not SUCCEED, so the receiver has to read
    // "success" first. One item "gem" gives {"success": true, "data": [{"identifier": "gem"}]}.
    answer(owner, [=](Outcome result) { done({{"success", result == SUCCEED}, {"data", data}}); });
}

void LocalPortalMtx::initializeIncentivizedAds() {
    record("initializeIncentivizedAds");
    // Only FAIL makes adverts unavailable, while showing one needs SUCCEED. An outcome that is
    // neither gives ADS_AVAILABLE here and AD_ABANDONED in showIncentivizedAd().
    answer(this, [this](Outcome result) { dispatchEvent(result == FAIL ? ADS_UNAVAILABLE : ADS_AVAILABLE); });
}

void LocalPortalMtx::showIncentivizedAd() {
    record("showIncentivizedAd");
    answer(this, [this](Outcome result) {
        if (result != SUCCEED)
            return dispatchEvent(AD_ABANDONED);
        // Sent before the advert appears, so that listeners hear of the opening before the end.
        // When the outcome is not SUCCEED, AD_ABANDONED comes without it.
        dispatchEvent(AD_OPENED);
        showLocalAdvert(this, [this](bool finished) { dispatchEvent(finished ? AD_COMPLETED : AD_ABANDONED); });
    });
}

std::string LocalPortalPage::parameter(const std::string& name) const {
    const auto found = parameters.find(name);
    // An unknown name gives an empty string, the same as a parameter that is set but empty.
    return found == parameters.end() ? "" : found->second;
}

void LocalPortalPage::load(const std::string& address, Object* owner, Loaded loaded) {
    record("load", {address});
    // A real page passes its user in the start parameters.
    if (AppInfo::platform() == AppInfo::PLATFORM_FERNWICK && AppInfo::userID().empty()) {
        // This happens before the answer, so the user is known by the time `loaded` runs. An ID
        // that is already set is kept, together with its token.
        AppInfo::setUserID(localUserID());
        AppInfo::setUserToken(services->getGameAuthToken());
    }
    const auto portal = make<fernwick::PortalAPI>();
    portal->services = services;
    portal->stats = stats;
    portal->mtx = mtx;
    portal->analytics = analytics;
    // With any other outcome `loaded` is not called, and the caller gets no other sign of it.
    answer(owner, [=](Outcome result) {
        if (result == SUCCEED)
            loaded(portal);
    });
}
