/*
 * Shows services as a row of offers and picks one of two layouts by whether they refill a
 * currency. The refill layout also has a button for the player's own consumables, which update()
 * shows or hides whenever the inventory changes. A press on an offer goes on to the purchase
 * confirmation.
 */
#include "ui/service/ServicePanel.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/currency/CurrencyRef.h"
#include "ui/display/DisplayEffects.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemPurchase.h"

namespace {

constexpr double BAR_GAP = 8;

// The first service with a currency speaks for the whole list. An empty list gives -1.
int firstRefilledCurrency(const std::vector<Ref<ServiceRef>>& services) {
    for (const Ref<ServiceRef>& service : services)
        if (service->getCurrencyID() >= 0)
            return service->getCurrencyID();
    return -1;
}

}  // namespace

// The base class is built before _currencyID exists, so the layout's name needs a lookup of its
// own.
ServicePanel::ServicePanel(const std::vector<Ref<ServiceRef>>& services, const Ref<ServiceRef>& highlighted)
    : GameSprite(firstRefilledCurrency(services) < 0 ? "service/ServicePanel" : "service/ServiceRefillPanel"),
      _currencyID(firstRefilledCurrency(services)) {
    list.setRows(services, [this](const Ref<ServiceRef>& service) { return makeTile(service); });
    // A service that isn't in the list gets an index equal to the list's size, which fails the
    // count test. A tile that starts beyond the visible width doesn't glow either.
    const int index = int(std::ranges::find(services, highlighted) - services.begin());
    if (index < list.count() && index * OfferTile::PITCH < list.width())
        Util::glow(&list.tileAt(index));
    if (_currencyID < 0)
        return;
    onPress("consumablesBtn", [this] { showUsableItems(consumables()); });
    me().on(CharacterEvent::INVENTORY_CHANGE, this, [this] { update(); });
    update();
}

Ref<OfferTile> ServicePanel::makeTile(const Ref<ServiceRef>& service) {
    auto tile = make<OfferTile>(*service, service->coloredName());
    // Credits win where a service has both prices.
    if (service->costCredits() > 0)
        tile->setCost(CurrencyRef::CURRENCY_CREDITS, service->costCredits());
    else
        tile->setCost(CurrencyRef::CURRENCY_GOLD, service->costGold());
    tile->on(Event::SELECT, this, [service] { confirmItemPurchase(service, {.context = ECONOMY_CONTEXT_SERVICE}); });
    return tile;
}

ItemDatas ServicePanel::consumables() const {
    return me().inventory->getConsumablesByCurrencyID(_currencyID);
}

void ServicePanel::update() {
    if (_currencyID < 0)
        return;
    const bool stocked = !consumables().empty();
    const DisplayObject& button = part<DisplayObject>("consumablesBtn");
    showPart("consumablesBtn", stocked);
    // The bar takes the room of a button that is hidden.
    list.scrollBar().setHeight(stocked ? button.x() - BAR_GAP : button.x() + button.width());
}
