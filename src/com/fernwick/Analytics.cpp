/*
 * Turns analytics calls with records into calls of the text hooks, adding the common properties on
 * the way. These come from a fixed text or from a callback, and setting one drops the other.
 * LibraryAnalytics goes round this path: it hands records straight to its library, which then
 * holds the common properties, so the base's own copies stay unset.
 */
#include "com/fernwick/Analytics.h"

#include <nlohmann/json.hpp>

#include "com/fernwick/web/PortalAPI.h"

namespace fernwick {

namespace {

// Missing game fields become an empty object, so that the finishing hooks get "{}" and not the
// text "null".
std::string gameFieldsText(const Json& gameFields) {
    return gameFields.is_null() ? "{}" : jsonText(gameFields);
}

}  // namespace

void Analytics::setCommonPropsCallback(CommonPropsCallback callback) {
    _commonJson.reset();
    _commonCallback = std::move(callback);
    updateCommonProps();
}

void Analytics::setCommonProperties(const Json& properties) {
    // The record is written out here, so later changes to the caller's record have no effect until
    // it is set again.
    _commonJson = jsonText(properties);
    _commonCallback = nullptr;
    updateCommonProps();
}

void Analytics::addEvent(Text collection, const Json& event) {
    addEventFromJson(collection, jsonText(event), commonJson());
}

Json Analytics::getAutoProperties() {
    return parseRecord(getAutoPropertiesJSON());
}

void Analytics::startPurchase(Text productID, int quantity, const Json& gameFields) {
    // Refreshes the common properties first, because the purchase hook, unlike addEventFromJson,
    // has no argument for them.
    updateCommonProps();
    startPurchaseFromJson(productID, quantity, jsonText(gameFields));
}

void Analytics::finishPurchaseWithProductId(Text resultCode, Text productID, Text receipt, const Json& gameFields) {
    finishPurchaseWithProductIdFromJson(resultCode, productID, receipt, gameFieldsText(gameFields));
}

void Analytics::finishPurchase(Text resultCode, Text transactionID, const Json& gameFields, Text dataSignature) {
    updateCommonProps();
    finishPurchaseFromJson(resultCode, transactionID, gameFieldsText(gameFields), dataSignature);
}

// A fixed text wins over the callback. With neither, the result is an empty object, so the hooks
// get a JSON object even before anything is set.
std::string Analytics::commonJson() const {
    if (_commonJson)
        return *_commonJson;
    return _commonCallback ? jsonText(_commonCallback()) : "{ }";
}

void LibraryAnalytics::setCommonPropsCallback(CommonPropsCallback callback) {
    _library.setCommonPropsCallback(std::move(callback));
}

void LibraryAnalytics::setCommonProperties(const Json& properties) {
    _library.setCommonProperties(properties);
}

// Overrides the base, which would pass on its own, unset properties instead of those that the
// library holds.
void LibraryAnalytics::updateCommonProps() {
    _library.updateCommonProperties();
}

void LibraryAnalytics::addEvent(Text collection, const Json& event) {
    _library.addEvent(collection, event);
}

void LibraryAnalytics::addFilterType(Text filterType) {
    _library.addFilterType(filterType);
}

void LibraryAnalytics::startPurchase(Text productID, int, const Json& gameFields) {
    _library.startPurchase(productID, gameFields);
}

void LibraryAnalytics::finishPurchase(Text resultCode, Text transactionID, const Json& gameFields, Text) {
    _library.finishPurchase(resultCode, transactionID, gameFields);
}

void LibraryAnalytics::start() {
    _library.start();
}

std::string LibraryAnalytics::getAutoPropertiesJSON() {
    return _library.getAutoPropertiesJSON();
}

}  // namespace fernwick
