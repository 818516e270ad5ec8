/*
 * Reads a world together with its nested instances, and finds an instance by comparing ids
 * exactly, upper and lower case included.
 */
#include "model/server/ServerRef.h"

ServerRef::ServerRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      url(row["url"].text()),
      recommended(row["recommended"].flag(false)) {
    _instances.read(row.children("instance"));
}

Ref<ServerInstanceRef> ServerRef::getInstance(const std::string& instanceID) const {
    return _instances.first([&](const ServerInstanceRef& instance) { return instance.id == instanceID; });
}
