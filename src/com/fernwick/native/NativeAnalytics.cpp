/*
 * Passes analytics on to the native library by function name. Most methods are the text hooks that
 * the Analytics base calls once it has written the records as JSON, while the install referrer and
 * the resources are asked for directly. Where a function exists only on some platforms, the others
 * get a log line and no call.
 */
#include "com/fernwick/native/NativeAnalytics.h"

namespace fernwick {

std::string NativeAnalytics::getInstallReferrer() {
    if (_call.platform == PlatformType::ANDROID)
        return asText(_call("AnalyticsGetInstallReferrer"));
    log("getInstallReferrer is only supported on Android");
    return {};
}

std::vector<std::string> NativeAnalytics::getResourceNames() {
    std::vector<std::string> names;
    // The list arrives as a JSON text inside the reply, so it is parsed a second time. Anything
    // but an array gives no names, and an entry that is not a text becomes an empty name, which
    // keeps the positions.
    if (const Json list = parseJSON(asText(_call("AnalyticsGetResourceNames"))); list.is_array())
        for (const Json& name : list)
            names.push_back(asText(name));
    return names;
}

std::string NativeAnalytics::getResourceAsString(Text resourceID, Text attributeID, Text standard) {
    return asText(_call("AnalyticsGetResourceAsString", resourceID, attributeID, standard));
}

void NativeAnalytics::addEventFromJson(Text collection, Text event, Text common) {
    _call("AnalyticsAddEvent", collection, event, common);
}

void NativeAnalytics::startPurchaseFromJson(Text productID, int quantity, Text gameFields) {
    log(fmt::format("startPurchase: {}, {}, {}", productID, quantity, gameFields));
    _call("AnalyticsStartPurchase", productID, quantity, gameFields);
}

// The argument count depends on the platform: Android's function takes the data signature as a
// fourth argument, the iOS one takes three. On other platforms the purchase is not passed on.
void NativeAnalytics::finishPurchaseFromJson(Text resultCode, Text transactionID, Text gameFields, Text dataSignature) {
    log("finishPurchase: " + resultCode);
    if (_call.platform == PlatformType::IOS)
        _call("AnalyticsFinishPurchase", resultCode, transactionID, gameFields);
    else if (_call.platform == PlatformType::ANDROID)
        _call("AnalyticsFinishPurchase", resultCode, transactionID, gameFields, dataSignature);
    else
        log("finishPurchase is only supported on iOS and Android");
}

void NativeAnalytics::finishPurchaseWithProductIdFromJson(Text resultCode, Text productID, Text receipt,
                                                          Text gameFields) {
    log("finishPurchaseWithProductId: " + resultCode + ", " + productID);
    if (_call.platform == PlatformType::IOS)
        _call("AnalyticsFinishPurchaseWithProductId", resultCode, productID, receipt, gameFields);
    else
        log("finishPurchaseWithProductId is only supported on iOS");
}

}  // namespace fernwick
