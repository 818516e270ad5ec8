/*
 * Turns purchases into what each outside service expects: an order for the Android channels, a
 * receipt check for the App Store and a charge report for analytics. A receipt travels as JSON
 * inside Base64, and the web service's answer is boiled down to a verdict. Orders take the
 * character and world from the saved state, whereas a receipt check is told them by its caller.
 */
#include "model/payment/PaymentForms.h"

#include <openssl/evp.h>

#include <nlohmann/json.hpp>

#include "model/date/ServerClock.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/platform/GameAnalytics.h"
#include "model/utility/Parse.h"
#include "model/utility/SaveState.h"
#include "model/utility/Times.h"
#include "runtime/net/Http.h"
#include "runtime/text/Markup.h"

namespace {

// Product ids begin with the publisher's prefix, which the analytics service does not want.
constexpr std::size_t PRODUCT_PREFIX = 20, PRODUCT_LENGTH = 32;

std::string toJson(const nlohmann::ordered_json& value) {
    // Bytes that are not valid UTF-8 are replaced; by default dump would throw on them.
    return value.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

}  // namespace

std::string toBase64(const std::string& bytes) {
    // The encoder writes 4 characters for every 3 bytes begun, and a closing zero. For 4 bytes
    // that is 8 + 1 = 9, just what 4 / 3 * 4 + 5 gives. The resize then drops the zero and any
    // slack.
    std::string text(bytes.size() / 3 * 4 + 5, '\0');
    text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                reinterpret_cast<const unsigned char*>(bytes.data()), int(bytes.size())));
    return text;
}

AndroidIAB::Order makeChannelOrder(const PaymentData& payment) {
    return {.productID = payment.paymentRef->paymentID,
            .price = plainText(payment.price),
            .productName = payment.paymentRef->name(),
            .charID = saveState().characterID(),
            .serverID = saveState().serverID(),
            .channelName = saveState().channelName(),
            .requestOrderInfoURL = AppInfo::getAndroidRequestOrderURL(),
            .queryTradeStateURL = AppInfo::getAndroidQueryOrderURL()};
}

void validateReceipt(const IOSPurchase& purchase, int charID, int serverID, std::function<void(ReceiptVerdict)> done) {
    const std::string data = toBase64(toJson(
        {{"receipt", purchase.receipt}, {"userID", AppInfo::userID()}, {"charID", charID}, {"serverID", serverID}}));
    Http::send({.url = AppInfo::getIosValidateURL(), .form = {{"data", data}}}, store().appStore.get(),
               [done = std::move(done)](const HttpResponse& response) {
                   // A failed request gets its own verdict, so that the caller can tell it from a
                   // refusal.
                   done(response.ok ? readReceiptVerdict(response.body) : ReceiptVerdict::UNREACHABLE);
               });
}

ReceiptVerdict readReceiptVerdict(const std::string& answer) {
    const auto object = nlohmann::json::parse(answer, nullptr, false);
    const auto error = object.find("error");
    // Text that is not JSON, or not an object, also ends up here, because parse is told not to
    // throw.
    if (error == object.end())
        return ReceiptVerdict::REFUSED;
    // NAN equals neither code below, so a blank string, null or true is refused.
    double code = NAN;
    if (error->is_number())
        code = error->get<double>();
    else if (error->is_string() && !Util::trim(error->get<std::string>()).empty())
        code = Util::parseNumber(error->get<std::string>());
    code = std::trunc(code);
    return code == 0 ? ReceiptVerdict::ACCEPTED : code == -2 ? ReceiptVerdict::REDEEMED : ReceiptVerdict::REFUSED;
}

std::string reportChargeRequest(const PaymentRef& product, const std::string& paymentChannel) {
    const std::string& id = product.paymentID;
    const std::string orderID = std::to_string(Util::localizeDate(ServerClock::getDate())) + id;
    // The min keeps substr from throwing on a short id: one of 25 characters yields its last 5,
    // one of 12 yields nothing. The amount is the catalogue's price, not the store's.
    gameAnalytics().chargeRequest(orderID, id.substr(std::min(id.size(), PRODUCT_PREFIX), PRODUCT_LENGTH),
                                  Util::parseNumber(product.cost()), "CNY", product.credits, paymentChannel);
    return orderID;
}
