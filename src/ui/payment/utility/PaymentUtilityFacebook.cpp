#include "ui/payment/utility/PaymentUtilityFacebook.h"

#include <nlohmann/json.hpp>

#include "model/payment/Store.h"
#include "model/utility/Parse.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Dialogs.h"

namespace {

constexpr const char* PAGE_CALLBACK = "PaymentCallback";

}  // namespace

void PaymentUtilityFacebook::init() {
    CanvasPage& page = *store().page;
    if (!page.available())
        return unpaid("error_payment_unavailable"_text);
    const nlohmann::json arguments = {product.paymentID, charID, saveState().serverID()};
    if (!page.addCallback(PAGE_CALLBACK, this, [this](const std::string& json) { onCallback(json); }) ||
        !page.call("doFacebookPayment", arguments.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)))
        unpaid("error_payment_data"_text);
}

void PaymentUtilityFacebook::onCallback(const std::string& json) {
    if (Util::getJsonText(json, "status") == "completed") {
        paid();
    } else {
        reportFailure();
        unpaid("error_payment_transaction"_text);
    }
    store().page->addCallback(PAGE_CALLBACK, nullptr, {});
}
