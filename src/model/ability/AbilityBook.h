// All abilities, and the named ability lists that other tables refer to.
#pragma once

#include "model/ability/AbilityRef.h"
#include "model/book/Book.h"

class AbilityBook : public Book<AbilityRef, BY_POSITION, "ability"> {
public:
    static void init(const XMLReader& document);

    // Names are case-sensitive. An unknown name gives an empty list and a warning; an empty name just an empty list.
    static Abilities lookupAbilities(const std::string& name);
    // One entry for each id; null for an unknown one.
    static Abilities lookupIDs(const std::vector<int>& ids);
    // Null for an unknown id. The action is valid as long as its ability: until the next login.
    static const AbilityActionRef* lookupAction(int id);
    static Ref<AbilityPositionRef> lookupPositionLink(std::string_view link);
    static int getFirstActionID(int abilityID);
};
