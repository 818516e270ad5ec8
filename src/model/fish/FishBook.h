// All fish that can be caught.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"

class FishRef : public ItemRef {
public:
    FishRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_FISH, id, row) {}
};

class FishBook : public Book<FishRef, BY_ID, "fish"> {};
