/*
 * Counts down the time left for an offer. show() starts a one-second timer that calls update(),
 * and hide() drops it; _timer also tells update() whether the countdown is on.
 */
#include "ui/menu/MenuInterfaceNBPTile.h"

#include "model/character/Character.h"
#include "model/game/GameRequirement.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/utility/Times.h"
#include "ui/payment/PaymentOpeners.h"

MenuInterfaceNBPTile::MenuInterfaceNBPTile()
    : MenuButton({.layout = "menu/MenuInterfaceNBPTile",
                  .icon = "offer",
                  .text = lang::UI_NBP(),
                  .requirement = GameRequirement::TYPE_NBP_UNLOCK,
                  .action = [] { showNBP(); }}) {}

bool MenuInterfaceNBPTile::offerRuns() {
    const Ref<PaymentRef> offer = PaymentBook::getFirstPaymentByType(PaymentRef::PAYMENT_TYPE_NBP);
    if (!offer || me().nbpMilliseconds() <= 0)
        return false;
    const Ref<ItemRef> item = offer->itemData ? offer->itemData->itemRef : nullptr;
    // An offer without an item, or with one that is not unique, can still be taken. A unique item
    // ends the offer once the player owns it.
    return !item || !item->unique || !me().hasOwnedItem(*item);
}

void MenuInterfaceNBPTile::show() {
    _timer = make<Timer>(1000);
    _timer->addEventListener(Timer::TIMER, this, &MenuInterfaceNBPTile::update);
    _timer->start();
    update();
}

void MenuInterfaceNBPTile::update() {
    // The button's creation calls update() before show() has run; without this test a tile not in
    // use could announce the end of the offer.
    if (!_timer)
        return;
    if (const double left = me().nbpMilliseconds(); left > 0)
        showText("timeTxt", Util::timeFormat(std::int64_t(left / 1000)));
    else
        me().dispatchEvent(CharacterEvent::NBP_DATE_CHANGE);
}
