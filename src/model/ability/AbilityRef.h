// Something that a combatant can do in a battle.
#pragma once

#include "model/ability/AbilityActionRef.h"
#include "model/assets/AssetURL.h"
#include "model/book/BaseRef.h"

class AbilityRef : public BaseRef {
public:
    AbilityRef(int id, const XMLReader& row)
        : BaseRef(id, row),
          link(row["link"].text()),
          actions(row.list<AbilityActionRef>("action")) {}

    const std::string link;
    const std::vector<AbilityActionRef> actions;

protected:
    std::string assetFolder() const override { return AssetURL::ABILITY; }
};

using Abilities = std::vector<Ref<AbilityRef>>;
