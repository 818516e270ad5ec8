// Something that a combatant can do in a battle.
#pragma once

#include "model/assets/AssetURL.h"
#include "model/book/BaseRef.h"

class AbilityRef : public BaseRef {
public:
    AbilityRef(int id, const XMLReader& row) : BaseRef(id, row), link(row["link"].text()) {}

    const std::string link;

protected:
    std::string assetFolder() const override { return AssetURL::ABILITY; }
};

using Abilities = std::vector<Ref<AbilityRef>>;
