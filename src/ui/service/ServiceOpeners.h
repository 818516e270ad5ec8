// Opens the windows that sell currencies and services from anywhere in the game.
#pragma once

#include "model/service/ServiceTab.h"

class ServiceRef;

// A window that is open changes its tab, and ignores `highlighted`.
void showServices(ServiceTab tab, ServiceRef* highlighted = nullptr);
// Opens the place where the player gets more of a currency.
void showCurrencyServices(int currencyID);
// Lists the services of one type of ServiceRef, unless such a list is open.
void showServiceType(int type);
// Opens the other services, with the reset of stats highlighted.
void showStatResetService();
