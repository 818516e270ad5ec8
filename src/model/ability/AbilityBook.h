// All abilities, and the named lists of them that other tables give to whoever has them.
#pragma once

#include "model/ability/AbilityRef.h"
#include "model/book/Book.h"

class AbilityBook : public Book<AbilityRef, BY_POSITION, "ability"> {
public:
    static void init(const XMLReader& document);

    // Names are compared exactly. Empty, with a warning, for a name that no list has; without a name just empty.
    static Abilities lookupAbilities(const std::string& name);
};
