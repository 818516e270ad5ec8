// What can be on the hook. The server names it by its place in the list.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"

class FishingItemRef : public Object {
public:
    FishingItemRef(int id, const XMLReader& row) : id(id), itemRef(ItemRef::fromXml(row)) {}

    const int id;
    const Ref<ItemRef> itemRef;
};

class FishingBook : public Book<FishingItemRef, BY_POSITION, "items/item"> {};
