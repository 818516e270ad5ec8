// A world that players choose among: a game server, perhaps with several instances.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Table.h"

// One running part of a world, by the name that the server gives it.
class ServerInstanceRef : public Object {
public:
    ServerInstanceRef(int, const XMLReader& row) : id(row["id"].text()), url(row["url"].text()) {}

    const std::string id;
    // The URL of its connection file.
    const std::string url;
};

class ServerRef : public BaseRef {
public:
    ServerRef(int id, const XMLReader& row);

    const std::string url;
    const bool recommended;

    // In the order of the list.
    std::vector<Ref<ServerInstanceRef>> instances() const { return _instances.rows(); }
    // Null unless the id is exactly that of an instance.
    Ref<ServerInstanceRef> getInstance(const std::string& instanceID) const;

private:
    Table<ServerInstanceRef, BY_POSITION> _instances;
};
