#include "ui/payment/utility/PaymentUtilitySteam.h"

#include "dalcs/MerchantDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/steam/SteamPlatformAdapter.h"
#include "model/utility/DelayFunction.h"
#include "runtime/text/Markup.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"

namespace {

constexpr double OVERLAY_SECONDS = 15;

}  // namespace

void PaymentUtilitySteam::init() {
    SteamPlatformAdapter* steam = steamAPI();
    if (!steam)
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    // Many players have switched the overlay off, which must not end the connection.
    loading.start({.timeout = false});
    DelayFunction::delay(OVERLAY_SECONDS, this, [this] { unpaid(lang::ERROR_PAYMENT_UNAVAILABLE); });
    steam->on(SteamPlatformEvent::OVERLAY_ACTIVATED, this, [this] { onOverlay(); });
    // The server need not answer the start, but it may refuse it.
    MerchantDALC::on(MerchantDALC::PAYMENT_STEAM_START, this, [this](const Message& reply) {
        if (reply.has(wire::ERROR_CODE))
            onRefused(reply.get(wire::ERROR_CODE));
    });
    MerchantDALC::doPaymentSteamStart(product.id, plainText(product.name()));
}

// The player may take any time in the overlay.
void PaymentUtilitySteam::onOverlay() {
    cancelCallbacks(this);
    if (!buyerIsHere())
        return unpaid();
    // The overlay reports its closing too. Then the answer is near, and a cover would only be in the way if it is lost.
    steamAPI()->on(SteamPlatformEvent::OVERLAY_ACTIVATED, this, [this] { loading.stop(); });
    steamAPI()->on(SteamPlatformEvent::MICRO_TXN_AUTH_RESPONSE, this,
                   [this](const SteamPlatformEvent& event) { onAuthorization(event.success); });
}

// Steam takes the money only when the server completes the purchase.
void PaymentUtilitySteam::onAuthorization(bool authorized) {
    cancelCallbacks(this);
    if (!buyerIsHere())
        return unpaid();
    loading.stop();
    if (!authorized)
        return unpaid();
    ask(*this, MerchantDALC::doPaymentSteamComplete(),
        {.show = [this](const Message& reply) { onComplete(reply); },
         .failed = [this](int errorCode) { onRefused(errorCode); }});
}

void PaymentUtilitySteam::onComplete(const Message& reply) {
    const int credits = reply.get(wire::PAYMENT_CREDITS);
    const ItemDatas items = ItemData::listFromMessage(reply);
    if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS ? credits > 0 : !items.empty()) {
        if (product.type != PaymentRef::PAYMENT_TYPE_CREDITS)
            me().addItems(items);
        reportSuccess({}, credits > 0 ? credits : product.credits);
        paid(credits);
    } else {
        unpaid();
    }
    me().checkCurrencyChanges(reply);
}

void PaymentUtilitySteam::onRefused(int errorCode) {
    unpaid();
    showErrorCode(errorCode);
    reportFailure();
}
