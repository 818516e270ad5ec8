// A rune for one of a character's rune slots. An upgraded rune has the effect of its source.
#pragma once

#include "model/ability/Abilities.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"

class RuneRef : public ItemRef {
public:
    enum RuneType : int { RUNE_TYPE_MAJOR = 1, RUNE_TYPE_MINOR, RUNE_TYPE_META };

    RuneRef(int id, const XMLReader& row);

    // 0 for an unknown type, which fits no slot.
    static int getRuneType(std::string_view word);

    const int runeType;
    int subtype() const override { return runeType; }
    // With the rune's own values in its placeholders, also when the text is borrowed.
    std::string desc() const override;
    const Abilities& abilities() const;
    const GameModifiers& modifiers() const;

private:
    const std::vector<std::string> _values;
    const Abilities _abilities;
    const GameModifiers _modifiers;
};
