#include "dalcs/MerchantDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/steam/SteamPlatformAdapter.h"
#include "model/utility/Markup.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/payment/Deliveries.h"
#include "ui/payment/utility/PaymentUtilities.h"

void PaymentUtilitySteam::init() {
    SteamPlatformAdapter* steam = steamAPI();
    if (!steam)
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    // Steam names no product.
    steam->on(SteamPlatformEvent::OVERLAY_ACTIVATED, this, [this] {
        if (findOpen() == this)
            onOverlay();
    });
    steam->on(SteamPlatformEvent::MICRO_TXN_AUTH_RESPONSE, this, [this](const SteamPlatformEvent& event) {
        if (findOpen() == this)
            onAuthorization(event.success);
    });
    // Many players have switched the overlay off, which must not end the connection. One that opens late still counts.
    loading.start({.giveUp = [this] {
        loading.stop();
        tellBuyer(lang::ERROR_PAYMENT_UNAVAILABLE);
    }});
    // The server need not answer the start, but it may refuse it.
    MerchantDALC::on(MerchantDALC::PAYMENT_STEAM_START, this, [this](const Message& reply) {
        if (!reply.has(wire::ERROR_CODE) || findOpen() != this)
            return;
        failed();
        showErrorCode(reply.get(wire::ERROR_CODE));
    });
    MerchantDALC::doPaymentSteamStart(product.id, Util::getRawString(product.name()));
}

// Steam reports that the overlay opens, and also that it closes. In between the player may take any time.
void PaymentUtilitySteam::onOverlay() {
    _overlayOpen = !_overlayOpen;
    if (_overlayOpen && buyerIsHere())
        loading.start({.timeout = false});
    else
        loading.stop();
}

// Steam takes the money only when the server completes the purchase.
void PaymentUtilitySteam::onAuthorization(bool authorized) {
    close();
    if (authorized && buyerIsHere())
        ask(me(), MerchantDALC::doPaymentSteamComplete(),
            {.always =
                 [self = Ref(this)](const Message& reply) {
                     if (reply.has(wire::ERROR_CODE))
                         self->failed();
                 },
             .apply = [self = Ref(this)](const Message& reply) { self->onComplete(reply); }});
}

void PaymentUtilitySteam::onComplete(const Message& reply) {
    const int credits = reply.get(wire::PAYMENT_CREDITS);
    const ItemDatas items = ItemData::listFromMessage(reply);
    if (credits > 0 || !items.empty())
        reportSuccess({}, credits > 0 ? credits : product.credits);
    if (credits > 0)
        mine<Deliveries>().receiveCredits(credits);
    // Before the items are added, since it compares the bag with the present one.
    if (!items.empty())
        mine<Deliveries>().deliver(product.paymentID);
    me().addItems(items);
    me().checkCurrencyChanges(reply);
}
