// What the help buttons beside honor and guild points show.
#pragma once

#include "model/currency/CurrencyRef.h"
#include "model/utility/Markup.h"
#include "ui/currency/CurrencyTitle.h"
#include "ui/dialog/Dialogs.h"

inline void showCurrencyHelp(int currencyID) {
    inform(currencyTitle(currencyID), Util::parseString(CurrencyRef::getCurrencyDesc(currencyID)));
}
