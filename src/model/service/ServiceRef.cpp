/*
 * Turns the type word of a service into a number, from which the name and the refilled currency
 * are derived. An unknown word becomes 0, which has no currency.
 */
#include "model/service/ServiceRef.h"

#include "model/book/TypeNames.h"
#include "model/currency/CurrencyRef.h"
#include "model/language/LanguageLink.h"

namespace {

// Each constant of ServiceType has its word here. A new type needs an entry as well, or its rows
// are read as type 0.
constexpr TypeName NAMES[] = {
    {"gold", ServiceRef::SERVICE_TYPE_GOLD},
    {"energy", ServiceRef::SERVICE_TYPE_ENERGY},
    {"tickets", ServiceRef::SERVICE_TYPE_TICKETS},
    {"statreset", ServiceRef::SERVICE_TYPE_STAT_RESET},
    {"customize", ServiceRef::SERVICE_TYPE_CUSTOMIZE},
    {"shards", ServiceRef::SERVICE_TYPE_SHARDS},
    {"guildcreate", ServiceRef::SERVICE_TYPE_GUILD_CREATE},
    {"capturefamiliar", ServiceRef::SERVICE_TYPE_CAPTURE_FAMILIAR},
    {"merchant", ServiceRef::SERVICE_TYPE_MERCHANT},
    {"tokens", ServiceRef::SERVICE_TYPE_TOKENS},
    {"badges", ServiceRef::SERVICE_TYPE_BADGES},
};

}  // namespace

ServiceRef::ServiceRef(int id, const XMLReader& row)
    : ItemRef(ITEM_TYPE_SERVICE, id, row),
      serviceType(getServiceType(row["type"].written)),
      visible(row["visible"].flagWord(true)) {}

int ServiceRef::getServiceType(std::string_view word) {
    return typeNumber(NAMES, word);
}

std::string ServiceRef::getServiceName(int type) {
    // The number is part of the key of the text: energy is type 2, so its name is found under the
    // prefix, 2 and the suffix. Renumbering the enum would therefore change the names shown.
    return numberedText(lang::SERVICE_TYPE_PREFIX, type, lang::SERVICE_TYPE_SUFFIX_NAME);
}

int ServiceRef::getCurrencyID() const {
    // Gold has no case here, so a service of that type gives -1, just as a stat reset or a
    // merchant does.
    switch (serviceType) {
        case SERVICE_TYPE_ENERGY:
            return CurrencyRef::CURRENCY_ENERGY;
        case SERVICE_TYPE_TICKETS:
            return CurrencyRef::CURRENCY_TICKETS;
        case SERVICE_TYPE_SHARDS:
            return CurrencyRef::CURRENCY_SHARDS;
        case SERVICE_TYPE_TOKENS:
            return CurrencyRef::CURRENCY_TOKENS;
        case SERVICE_TYPE_BADGES:
            return CurrencyRef::CURRENCY_BADGES;
        default:
            return -1;
    }
}
