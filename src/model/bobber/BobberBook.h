// All bobbers: what dances on the water while one fishes.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"

class BobberRef : public ItemRef {
public:
    BobberRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_BOBBER, id, row) {}
};

class BobberBook : public Book<BobberRef, BY_ID, "bobber"> {};
