/*
 * Sends each request to the tabbed ServiceWindow or to the plain ServiceListWindow, and looks for
 * an open one first so that a second copy isn't stacked on it. Both kinds are shown with the same
 * currencies from withPurse().
 */
#include "ui/service/ServiceOpeners.h"

#include "model/currency/CurrencyRef.h"
#include "model/service/ServiceBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/service/ServiceListWindow.h"
#include "ui/service/ServiceWindow.h"

namespace {

DialogOptions withPurse() {
    using enum CurrencyRef::Currency;
    return {.currencies = {CURRENCY_GOLD, CURRENCY_CREDITS, CURRENCY_ENERGY, CURRENCY_TICKETS}};
}

}  // namespace

void showServices(ServiceTab tab, ServiceRef* highlighted) {
    if (auto* open = DialogManager::find<ServiceWindow>())
        open->setTab(tab);
    else
        DialogManager::showDialog(make<ServiceWindow>(tab, highlighted), withPurse());
}

void showCurrencyServices(int currencyID) {
    // Shards, tokens and badges have no tab in ServiceWindow, so they open a list of their own. An
    // ID without a case opens nothing.
    switch (currencyID) {
        case CurrencyRef::CURRENCY_CREDITS:
            return showServices(ServiceTab::CREDITS);
        case CurrencyRef::CURRENCY_GOLD:
            return showServices(ServiceTab::GOLD);
        case CurrencyRef::CURRENCY_ENERGY:
            return showServices(ServiceTab::ENERGY);
        case CurrencyRef::CURRENCY_TICKETS:
            return showServices(ServiceTab::TICKETS);
        case CurrencyRef::CURRENCY_SHARDS:
            return showServiceType(ServiceRef::SERVICE_TYPE_SHARDS);
        case CurrencyRef::CURRENCY_TOKENS:
            return showServiceType(ServiceRef::SERVICE_TYPE_TOKENS);
        case CurrencyRef::CURRENCY_BADGES:
            return showServiceType(ServiceRef::SERVICE_TYPE_BADGES);
    }
}

void showServiceType(int type) {
    // An open list keeps its type: with shards on screen, a call for tokens changes nothing.
    if (!DialogManager::find<ServiceListWindow>())
        DialogManager::showDialog(make<ServiceListWindow>(type), withPurse());
}

void showStatResetService() {
    showServices(ServiceTab::OTHER, ServiceBook::getFirstServiceByType(ServiceRef::SERVICE_TYPE_STAT_RESET).get());
}
