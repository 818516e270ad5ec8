// A set of bonuses that the server may roll for a mount or an enchant of the rarity.
#pragma once

#include "model/game/GameModifier.h"
#include "model/rarity/RarityBook.h"

class RarityModifierRef : public Object {
public:
    RarityModifierRef(int id, const XMLReader& row)
        : id(id),
          rarityRef(RarityBook::lookup(row["rarity"].written)),
          modifiers(GameModifier::parseXML(row)) {}

    const int id;
    const Ref<RarityRef> rarityRef;
    const GameModifiers modifiers;

    bool complete() const { return rarityRef != nullptr; }
};
