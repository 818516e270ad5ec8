// All services.
#pragma once

#include "model/book/Book.h"
#include "model/service/ServiceRef.h"

class ServiceBook : public Book<ServiceRef, BY_ID, "services/service"> {
public:
    // Null if no service has the type; other services of the same type are passed over.
    static Ref<ServiceRef> getFirstServiceByType(int type) {
        return _rows.first([type](const ServiceRef& service) { return service.serviceType == type; });
    }
    // Type 0 gives the services whose type word is unknown.
    static std::vector<Ref<ServiceRef>> getServicesByType(int type) {
        return _rows.all([type](const ServiceRef& service) { return service.serviceType == type; });
    }
};
