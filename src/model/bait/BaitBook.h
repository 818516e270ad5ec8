// The table of fishing baits.
#pragma once

#include "model/book/Book.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class BaitRef : public ItemRef {
public:
    BaitRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_BAIT, id, row), modifiers(GameModifier::parseXML(row)) {}

    const GameModifiers modifiers;
};

// Rows come from `bait` elements, and BY_ID makes lookup() take an integer id instead of a link.
class BaitBook : public Book<BaitRef, BY_ID, "bait"> {};
