#include "ui/payment/utility/PaymentUtilityFacebook.h"

#include <nlohmann/json.hpp>

#include "model/language/LanguageLink.h"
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
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    const nlohmann::json arguments = {product.paymentID, charID, saveState().serverID()};
    if (!page.addCallback(PAGE_CALLBACK, this, [this](const std::string& json) { onCallback(json); }) ||
        !page.call("doFacebookPayment", arguments.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)))
        unpaid(lang::ERROR_PAYMENT_DATA);
}

void PaymentUtilityFacebook::onCallback(const std::string& json) {
    if (Util::getJsonText(json, "status") == "completed") {
        paid();
    } else {
        reportFailure();
        unpaid(lang::ERROR_PAYMENT_TRANSACTION);
    }
    store().page->addCallback(PAGE_CALLBACK, nullptr, {});
}
