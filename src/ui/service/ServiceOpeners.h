// Opens the windows that sell currencies and services from anywhere in the game.
#pragma once

// Opens the place where the player gets more of a currency.
void showCurrencyServices(int currencyID);
// Lists the services of one type of ServiceRef.
void showServiceType(int type);
// Opens the other services, with the reset of stats highlighted.
void showStatResetService();
