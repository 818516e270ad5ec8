// All familiars: captured creatures that fight beside the player.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"

class FamiliarRef : public ItemRef {
public:
    FamiliarRef(int id, const XMLReader& row)
        : ItemRef(ITEM_TYPE_FAMILIAR, id, row),
          obtainable(row["obtainable"].flag(true)) {}

    // Whether it counts in the collection.
    const bool obtainable;
};

class FamiliarBook : public Book<FamiliarRef, BY_ID, "familiar"> {
public:
    // How many of the obtainable familiars the player has ever had, and how many of these come from a fusion.
    static int getOwnedCount();
    static int getOwnedFusionCount();
};
