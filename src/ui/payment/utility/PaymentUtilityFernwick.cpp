#include "ui/payment/utility/PaymentUtilityFernwick.h"

#include "com/fernwick/web/PortalAPI.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Publisher.h"
#include "ui/dialog/Dialogs.h"

void PaymentUtilityFernwick::init() {
    fernwick::PortalAPI* portal = webApi();
    if (!portal)
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    // The first completion ends the order, and with it any further one.
    portal->mtx->purchaseItems({product.paymentID}, this, [this](bool success) {
        if (success) {
            reportSuccess();
            paid();
        } else {
            unpaid();
            reportFailure();
        }
    });
}
