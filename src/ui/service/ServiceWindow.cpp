/*
 * Gives each tab a function that builds its panel, with a filter that picks the tab's services
 * from ServiceBook. The constructor selects the first tab while _highlighted is still set, and
 * clears it afterwards. Later tabs are therefore built without a highlight.
 */
#include "ui/service/ServiceWindow.h"

#include "model/currency/CurrencyRef.h"
#include "model/service/ServiceBook.h"
#include "ui/payment/PaymentCreditsPanel.h"
#include "ui/service/ServicePanel.h"

namespace {

auto ofServiceType(int type) {
    return [type](const ServiceRef& service) { return service.serviceType == type; };
}

// Gold and the refills have tabs and lists of their own.
bool isOtherService(const ServiceRef& service) {
    return service.visible && service.serviceType != ServiceRef::SERVICE_TYPE_GOLD && service.getCurrencyID() < 0;
}

Tab creditsTab() {
    // Without a payment panel the tab keeps its button but has nothing to build. Leaving the tab
    // out would shift the index of those after it.
    if (!PaymentCreditsPanel::exists())
        return {"creditsBtn"};
    return {"creditsBtn", [] { return make<PaymentCreditsPanel>(); }};
}

}  // namespace

// setTab() casts a ServiceTab to an index, so the tabs must stand in the order of that enum.
ServiceWindow::ServiceWindow(ServiceTab tab, const Ref<ServiceRef>& highlighted)
    : GameSpriteWindow("service/ServiceWindow"),
      _highlighted(highlighted),
      tabs(placeTabs({creditsTab(), serviceTab("goldBtn", ofServiceType(ServiceRef::SERVICE_TYPE_GOLD)),
                      serviceTab("energyBtn", ofServiceType(ServiceRef::SERVICE_TYPE_ENERGY)),
                      serviceTab("ticketsBtn", ofServiceType(ServiceRef::SERVICE_TYPE_TICKETS)),
                      serviceTab("otherBtn", isOtherService)})) {
    showText("creditsBtn", CurrencyRef::getCurrencyName(CurrencyRef::CURRENCY_CREDITS));
    showText("goldBtn", CurrencyRef::getCurrencyName(CurrencyRef::CURRENCY_GOLD));
    showText("energyBtn", CurrencyRef::getCurrencyName(CurrencyRef::CURRENCY_ENERGY));
    showText("ticketsBtn", CurrencyRef::getCurrencyName(CurrencyRef::CURRENCY_TICKETS));
    listenForClose();
    setTab(tab);
    _highlighted = nullptr;
}

Tab ServiceWindow::serviceTab(const std::string& button, std::function<bool(const ServiceRef&)> lists) {
    // The filter is copied into the function, which outlives this call. _highlighted is read
    // through `this` when the panel is built, not when the tab is declared.
    return {button, [this, lists] {
                std::vector<Ref<ServiceRef>> services;
                // Empty rows are skipped before the filter dereferences them.
                for (const Ref<ServiceRef>& service : ServiceBook::rows())
                    if (service && lists(*service))
                        services.push_back(service);
                return make<ServicePanel>(services, _highlighted);
            }};
}
