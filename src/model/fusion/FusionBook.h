// The table of fusions. A fusion is a recipe item that makes one familiar from others.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemTradeRef.h"

class FusionRef : public ItemRef {
public:
    FusionRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_FUSION, id, row), tradeRef(row) {}

    const ItemTradeRef tradeRef;
};

class FusionBook : public Book<FusionRef, BY_ID, "fusion"> {
public:
    // The first that gives the item.
    static Ref<FusionRef> getResultFusion(const ItemRef& item) {
        return _rows.first([&item](const FusionRef& fusion) { return fusion.tradeRef.resultItem.itemRef == &item; });
    }
};
