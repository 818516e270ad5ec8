/*
 * Turns each typed call into an operation name and a flat list of texts, and hands both to the
 * virtual report(), so that a kit has a single method to override. The position in the list is all
 * that tells the values apart there. The instance in use comes from services().
 */
#include "model/platform/GameAnalytics.h"

#include "model/platform/Services.h"
#include "model/platform/Settings.h"

void GameAnalytics::start(const std::string& channelName) {
    report("start", {settings("analytics")["appKey"].text(), channelName});
}

void GameAnalytics::setAccount(int charID, const std::string& name, const std::string& server, int level) {
    report("setAccount", {fmt::to_string(charID), name, server, fmt::to_string(level)});
}

void GameAnalytics::setLevel(int charID, int level) {
    report("setLevel", {fmt::to_string(charID), fmt::to_string(level)});
}

void GameAnalytics::customEvent(const std::string& name, const std::string& parameter, const std::string& value) {
    report("customEvent", {name, parameter, value});
}

void GameAnalytics::itemPurchase(const std::string& name, int qty, double price) {
    // fmt writes the shortest text that reads back as the same number: 0.99 becomes "0.99", not
    // "0.990000".
    report("itemPurchase", {name, fmt::to_string(qty), fmt::to_string(price)});
}

void GameAnalytics::itemUse(const std::string& name, int qty) {
    report("itemUse", {name, fmt::to_string(qty)});
}

void GameAnalytics::chargeRequest(const std::string& orderID, const std::string& product, double amount,
                                  const std::string& currencyCode, int credits, const std::string& paymentChannel) {
    report("chargeRequest",
           {orderID, product, fmt::to_string(amount), currencyCode, fmt::to_string(credits), paymentChannel});
}

GameAnalytics& gameAnalytics() {
    // Looked up at each call, because resetServices() replaces the object.
    return *services().analytics;
}
