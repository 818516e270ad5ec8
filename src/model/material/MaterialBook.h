// All materials: items that others are made of.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"

class MaterialRef : public ItemRef {
public:
    MaterialRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_MATERIAL, id, row) {}
};

class MaterialBook : public Book<MaterialRef, BY_ID, "material"> {};
