/*
 * Turns the game's requests into calls of a native extension and the extension's status messages
 * into events. Every request goes through call(), which first makes sure that there is a context.
 * Answers arrive separately in onStatus(), which looks the status code up in a table. When a
 * purchase, login or channel name request cannot be handed over, the method dispatches the
 * answering event itself, so listeners should be added before the request is made.
 */
#include "com/harrowfen/AndroidIAB.h"

#include <nlohmann/json.hpp>

#include "runtime/platform/Log.h"

namespace {

// What the level of a status message holds.
enum class Payload { NOTHING, ITEM_ID, JSON };

// Ties each event type to the field that its status level fills. A status whose code is not listed
// here is dropped without an event, so a new type needs a line of its own.
constexpr std::pair<AndroidBillingEvent::Type, Payload> STATUSES[] = {
    {AndroidBillingEvent::PURCHASE_SUCCEEDED, Payload::ITEM_ID},
    {AndroidBillingErrorEvent::PURCHASE_FAILED, Payload::ITEM_ID},
    {AndroidBillingEvent::GET_CHANNEL_NAME, Payload::JSON},
    {AndroidBillingEvent::LOGIN_SUCCEEDED, Payload::JSON},
    {AndroidBillingErrorEvent::LOGIN_FAILED, Payload::NOTHING},
    {AndroidBillingErrorEvent::LOGIN_INVALID, Payload::NOTHING},
    {AndroidBillingEvent::EXCHANGE_SUCCEEDED, Payload::JSON},
    {AndroidBillingErrorEvent::EXCHANGE_FAILED, Payload::JSON},
    {AndroidBillingErrorEvent::EXCHANGE_INVALID, Payload::JSON},
    {AndroidBillingEvent::IS_SHOW_ADS, Payload::JSON},
    {AndroidBillingEvent::CHANNEL_LOGOUT, Payload::JSON},
    {AndroidBillingEvent::CHANNEL_SWITCH_ACCOUNT, Payload::JSON},
};

}  // namespace

// Parses `json` anew at each call, as text() does. An array or a bare value counts as unreadable.
bool AndroidBillingEvent::readable() const {
    return parseJSON(json).is_object();
}

std::string AndroidBillingEvent::text(const char* member) const {
    return asText(jsonMember(parseJSON(json), member));
}

std::string AndroidIAB::Order::toJson() const {
    constexpr std::string_view YUAN = "￥";
    std::string amount = price;
    // The sign takes several bytes, so its whole length is erased: "￥6.00" becomes "6.00". A price
    // without this very character stays as it is.
    if (const std::size_t sign = amount.find(YUAN); sign != amount.npos)
        amount.erase(sign, YUAN.size());
    return jsonText({{"sProductIndex", productID},
                     {"sProductPrice", amount},
                     {"sProductName", productName},
                     {"sUserId", std::to_string(charID)},
                     {"sServerId", std::to_string(serverID)},
                     {"sChannelId", channelName},
                     {"sRequestOrderInfoURL", requestOrderInfoURL},
                     {"sQueryTradeStateURL", queryTradeStateURL}});
}

// Never destroyed: objects may still use it during static destruction.
Ref<AndroidIAB>& AndroidIAB::instance() {
    static Ref<AndroidIAB>& instance = *new Ref<AndroidIAB>(make<AndroidIAB>());
    return instance;
}

void AndroidIAB::startBillingService(const std::string& requestOrderInfoURL, const std::string& queryTradeStateURL) {
    // The result is dropped, so a failed start is only traced and sends no event.
    call(Json::array({"initialize", requestOrderInfoURL, queryTradeStateURL}));
}

void AndroidIAB::purchaseItem(const Order& order) {
    if (!call(Json::array({"purchase", order.toJson()})))
        dispatchEvent(AndroidBillingEvent(AndroidBillingErrorEvent::PURCHASE_FAILED, order.productID, {}));
}

void AndroidIAB::getChannelName() {
    // call() has already tried to connect, so `_context` tells the two failures apart: "{}" is a
    // readable record without a name, while the empty text is no record.
    if (!call(Json::array({"getChannelName"})))
        dispatchEvent(AndroidBillingEvent(AndroidBillingEvent::GET_CHANNEL_NAME, {}, _context ? "" : "{}"));
}

void AndroidIAB::loginByType(int loginType) {
    if (!call(Json::array({"loginByType", loginType})))
        dispatchEvent(AndroidBillingEvent(AndroidBillingErrorEvent::LOGIN_FAILED, {}, {}));
}

void AndroidIAB::exitGame() {
    call(Json::array({"exitGame"}));
}

void AndroidIAB::connect() {
    // A context that could not be created is tried again at the next call. Once there is one, this
    // does nothing, so the listener is added only once.
    if (!_context && (_context = createNativeContext(_factory, EXTENSION_ID)))
        _context->addEventListener(StatusEvent::STATUS, this, &AndroidIAB::onStatus);
}

bool AndroidIAB::call(const Json& arguments) {
    connect();
    if (!_context)
        return false;
    try {
        _context->call(CLASS_NAME, arguments);
        // Means only that the call did not throw; the outcome comes later as a status.
        return true;
    } catch (const std::runtime_error& failure) {
        trace(fmt::format("{} {}", CLASS_NAME, failure.what()));
        return false;
    }
}

void AndroidIAB::onStatus(const StatusEvent& status) {
    // The type names all differ, so a status yields one event at most.
    for (const auto& [type, payload] : STATUSES)
        if (type.name == status.code)
            dispatchEvent(AndroidBillingEvent(type, payload == Payload::ITEM_ID ? status.level : "",
                                              payload == Payload::JSON ? status.level : ""));
}
