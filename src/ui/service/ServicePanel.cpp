#include "ui/service/ServicePanel.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/currency/CurrencyRef.h"
#include "ui/display/DisplayEffects.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemPurchase.h"

ServicePanel::ServicePanel(const std::vector<Ref<ServiceRef>>& services, const Ref<ServiceRef>& highlighted)
    : GameSprite("service/ServicePanel") {
    for (const Ref<ServiceRef>& service : services)
        if (_currencyID < 0)
            _currencyID = service->getCurrencyID();
    list.setRows(services, [this](const Ref<ServiceRef>& service) { return makeTile(service); });
    const int index = int(std::ranges::find(services, highlighted) - services.begin());
    if (index < list.count() && index * OfferTile::PITCH < list.width())
        Util::glow(&list.tileAt(index));
    onPress("consumablesBtn", [this] { showItems(consumables(), {.compare = false, .added = true}); });
    me().on(CharacterEvent::INVENTORY_CHANGE, this, [this] { update(); });
    update();
}

Ref<OfferTile> ServicePanel::makeTile(const Ref<ServiceRef>& service) {
    auto tile = make<OfferTile>(*service, service->coloredName());
    if (service->costCredits() > 0)
        tile->setCost(CurrencyRef::CURRENCY_CREDITS, service->costCredits());
    else
        tile->setCost(CurrencyRef::CURRENCY_GOLD, service->costGold());
    tile->on(Event::SELECT, this, [service] { confirmItemPurchase(service, {.context = ECONOMY_CONTEXT_SERVICE}); });
    return tile;
}

ItemDatas ServicePanel::consumables() const {
    return _currencyID < 0 ? ItemDatas() : me().inventory->getConsumablesByCurrencyID(_currencyID);
}

void ServicePanel::update() {
    showPart("consumablesBtn", !consumables().empty());
}
