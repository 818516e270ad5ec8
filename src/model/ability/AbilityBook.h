// All abilities, and the named lists of them that other tables give to whoever has them.
#pragma once

#include "model/ability/AbilityRef.h"
#include "model/book/Book.h"

class AbilityBook : public Book<AbilityRef, BY_POSITION, "ability"> {
public:
    static void init(const XMLReader& document);

    // Names are compared exactly. Empty, with a warning, for a name that no list has; without a name just empty.
    static Abilities lookupAbilities(const std::string& name);
    // One entry for each id; null for an unknown one.
    static Abilities lookupIDs(const std::vector<int>& ids);
    // Null for an unknown id. The action is valid as long as its ability: until the next login.
    static const AbilityActionRef* lookupAction(int id);
    static Ref<AbilityPositionRef> lookupPositionLink(std::string_view link);
    static int getFirstActionID(int abilityID);
};
