// Something that a combatant can do in a battle.
#pragma once

#include "model/book/BaseRef.h"

class AbilityRef : public BaseRef {
public:
    AbilityRef(int id, const XMLReader& row) : BaseRef(id, row), link(row["link"].text()) {}

    const std::string link;

protected:
    std::string_view assetFolder() const override { return "ability/"; }
};

using Abilities = std::vector<Ref<AbilityRef>>;
