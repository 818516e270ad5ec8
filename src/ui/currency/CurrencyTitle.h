// The name of a currency as the title of a window.
#pragma once

#include <cctype>

#include "model/currency/CurrencyRef.h"

// The names are written for the middle of a sentence, so a title needs its capital.
inline std::string currencyTitle(int currencyID) {
    std::string name = CurrencyRef::getCurrencyName(currencyID);
    if (!name.empty() && name[0] >= 'a' && name[0] <= 'z')
        name[0] = char(std::toupper(name[0]));
    return name;
}
