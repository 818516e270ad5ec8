#include "com/fernwick/web/PortalAPI.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Publisher.h"
#include "ui/payment/utility/PaymentUtilities.h"

void PaymentUtilityFernwick::init() {
    fernwick::PortalAPI* portal = webApi();
    if (!portal)
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    // The first completion closes the purchase, so that a further one finds nobody.
    portal->mtx->purchaseItems({product.paymentID}, this, [this](bool success) {
        if (!success)
            return failed();
        paid();
        reportSuccess();
    });
}
