// The table of fishing bobbers.
#pragma once

#include "model/assets/AssetDisplayRef.h"
#include "model/assets/AssetURL.h"
#include "model/book/Book.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class BobberRef : public ItemRef {
public:
    BobberRef(int id, const XMLReader& row)
        : ItemRef(ITEM_TYPE_BOBBER, id, row),
          displayRef(AssetDisplayRef::fromXML(row, AssetURL::BOBBER)),
          modifiers(GameModifier::parseXML(row)) {}

    // What flies and floats; null for one without art.
    const Ref<AssetDisplayRef> displayRef;
    const GameModifiers modifiers;
};

class BobberBook : public Book<BobberRef, BY_ID, "bobber"> {};
