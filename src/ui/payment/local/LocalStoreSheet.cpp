#include "ui/payment/local/LocalStoreSheet.h"

#include "model/payment/PaymentBook.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"

LocalStoreSheet::LocalStoreSheet(const std::string& productID, Done done)
    : GameSpriteWindow("payment/LocalStoreSheet", {.scroll = false}),
      _done(std::move(done)) {
    if (const Ref<PaymentRef> product = PaymentBook::lookupID(productID)) {
        showText("productTxt", product->name());
        showText("costTxt", PaymentBook::getPaymentRefData(product).price);
    }
    onPress("payBtn", [this] { answer(true); });
    onPress("cancelBtn", [this] { answer(false); });
    // The dialog manager, which refits the other windows, does not know the sheet.
    Screen::DISPATCHER().on(GameEvent::SCREEN_UPDATE, this, [this] { center(); });
}

void LocalStoreSheet::show(const std::string& productID, Done done) {
    Screen::CONTAINER().addToLayer(make<LocalStoreSheet>(productID, std::move(done)), GameContainer::LAYER_DEBUGGER);
}

void LocalStoreSheet::answer(bool paid) {
    remove();
    _done(paid);
}
