#include "ui/payment/MonthCardWindow.h"

#include "dalcs/CharacterDALC.h"
#include "model/language/LanguageLink.h"
#include "model/payment/MonthCards.h"
#include "model/payment/PaymentBook.h"
#include "model/platform/AppInfo.h"
#include "model/utility/DelayFunction.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemOpeners.h"
#include "ui/payment/AppStoreProducts.h"
#include "ui/payment/Deliveries.h"
#include "ui/payment/OfferTile.h"
#include "ui/payment/PaymentOpeners.h"

namespace {

std::string cardCostText(const PaymentData& card) {
    const MonthCardStatus status = getCharacterMonthCardStatus(card.paymentRef->paymentID);
    if (status == MonthCardStatus::NONE)
        return card.price;
    return status == MonthCardStatus::CAN_REWARD ? lang::MONTHCARD_CAN_REWARD() : lang::MONTHCARD_ALREADY_REWARD();
}

void applyCardReward(const Message& reply) {
    updateCharacterMonthCards(reply);
    if (!ItemData::listFromMessage(reply).empty())
        receiveItems(reply);
}

}  // namespace

MonthCardWindow::MonthCardWindow() : GameSpriteWindow("payment/MonthCardWindow") {
    listenForClose();
    mine<Deliveries>().on(Event::CHANGE, this, [this] { update(); });
    mine<Deliveries>().activateMonthCards();
    update();
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        DelayFunction::delay(0, this, [] {
            if (checkAppStore(PaymentRef::PAYMENT_TYPE_MONTH))
                replayPurchase(PaymentRef::PAYMENT_TYPE_MONTH);
        });
}

void MonthCardWindow::update() {
    list.setRows(PaymentBook::getPaymentData(PaymentRef::PAYMENT_TYPE_MONTH), [this](const PaymentData& card) {
        auto tile = make<OfferTile>(*card.paymentRef, card.paymentRef->name(), "payment/MonthCardTile");
        tile->setCostText(cardCostText(card));
        tile->on(Event::SELECT, this, [=, this] { select(card); });
        return tile;
    });
}

// The status is that of this moment: the tile's text may be from before midnight.
void MonthCardWindow::select(const PaymentData& card) {
    const std::string& paymentID = card.paymentRef->paymentID;
    const MonthCardStatus status = getCharacterMonthCardStatus(paymentID);
    if (status == MonthCardStatus::NONE && mine<Deliveries>().awaits(*card.paymentRef))
        showError("ui_payment_awaited"_text());
    else if (status == MonthCardStatus::NONE)
        doPaymentPurchase(card.paymentRef);
    else if (status == MonthCardStatus::CAN_REWARD)
        ask(*this, CharacterDALC::doGetMonthCardReward(paymentID),
            {.disable = false, .apply = applyCardReward, .show = [this](const Message&) { update(); }});
}
