#include <nlohmann/json.hpp>

#include "model/language/LanguageLink.h"
#include "model/payment/Store.h"
#include "model/utility/Parse.h"
#include "ui/payment/utility/PaymentUtilities.h"

namespace {

constexpr const char* PAGE_CALLBACK = "PaymentCallback";

}  // namespace

void PaymentUtilityFacebook::init() {
    CanvasPage& page = *store().page;
    if (!page.available())
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    const nlohmann::json arguments = {product.paymentID, charID, serverID};
    if (!page.addCallback(PAGE_CALLBACK, &page, onReport) ||
        !page.call("doFacebookPayment", arguments.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)))
        unpaid(lang::ERROR_PAYMENT_DATA);
}

void PaymentUtilityFacebook::failed(int /*errorID*/) {
    PaymentUtility::failed();
    tellBuyer(lang::ERROR_PAYMENT_TRANSACTION);
}

// The page does not name the product.
void PaymentUtilityFacebook::onReport(const std::string& json) {
    const Ref<PaymentUtility> purchase = findOpen();
    if (purchase && Util::getJsonText(json, "status") == "completed")
        purchase->paid();
    else if (purchase)
        purchase->failed();
    if (!findOpen())
        store().page->addCallback(PAGE_CALLBACK, nullptr, {});
}
