/*
 * Gives a currency's name or description from its id, with a placeholder so that callers need no
 * null check.
 */
#include "model/currency/CurrencyRef.h"

#include "model/currency/CurrencyBook.h"

std::string CurrencyRef::getCurrencyName(int id) {
    const Ref<CurrencyRef> currency = CurrencyBook::lookup(id);
    return currency ? currency->name() : "???";
}

std::string CurrencyRef::getCurrencyDesc(int id) {
    const Ref<CurrencyRef> currency = CurrencyBook::lookup(id);
    return currency ? currency->desc() : "???";
}
