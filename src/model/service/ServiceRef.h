// Something that is done for the player on purchase, such as refilling the energy.
#pragma once

#include "model/item/ItemRef.h"

class ServiceRef : public ItemRef {
public:
    enum ServiceType : int {
        SERVICE_TYPE_GOLD = 1,
        SERVICE_TYPE_ENERGY,
        SERVICE_TYPE_TICKETS,
        SERVICE_TYPE_STAT_RESET,
        SERVICE_TYPE_CUSTOMIZE,
        SERVICE_TYPE_SHARDS,
        SERVICE_TYPE_GUILD_CREATE,
        SERVICE_TYPE_CAPTURE_FAMILIAR,
        SERVICE_TYPE_MERCHANT,
        SERVICE_TYPE_TOKENS,
        SERVICE_TYPE_BADGES
    };

    ServiceRef(int id, const XMLReader& row);

    static int getServiceType(std::string_view word);
    static std::string getServiceName(int type);

    // 0 for an unknown type.
    const int serviceType;
    // Whether the store lists it among its other services.
    const bool visible;

    // The currency that it refills; -1 for none.
    int getCurrencyID() const;
};
