// The zones of the map and the places in them.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"

class ZoneNodeRef : public BaseRef {
public:
    ZoneNodeRef(int id, const XMLReader& row) : BaseRef(id, row) {}
};

class ZoneRef : public BaseRef {
public:
    ZoneRef(int id, const XMLReader& row) : BaseRef(id, row) { _nodes.read(row.children("nodes/node")); }

    Ref<ZoneNodeRef> getNodeRef(int id) const { return _nodes.lookup(id); }

private:
    Table<ZoneNodeRef, LISTED> _nodes;
};

class ZoneBook : public Book<ZoneRef, BY_ID, "zone"> {
public:
    // The document names another for each zone.
    static void init(const XMLReader& document);
};
