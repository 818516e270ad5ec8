// Something that a combatant can do in a battle.
#pragma once

#include "model/ability/Abilities.h"
#include "model/ability/AbilityTarget.h"
#include "model/assets/AssetURL.h"
#include "model/book/BaseRef.h"
#include "runtime/display/Color.h"

class AbilityPositionRef;
class SoundRef;
struct AbilityActionRef;

class AbilityRef : public BaseRef {
public:
    static constexpr Color NAME_COLOR = 0xFFFF00;

    AbilityRef(int id, const XMLReader& row);
    ~AbilityRef() override;

    // In the order of tiles and lists: by cost, then by id. Null entries are left out.
    static Abilities sorted(Abilities abilities);

    const std::string link;
    // The cost as a fraction of the full meter.
    const double meter;
    const AbilityTarget::Type select;
    // How often one combatant may use it in a battle; 0 for no limit.
    const int uses;
    // The states that a target must be in.
    const bool selectDead, selectAlive;
    const std::string animation;
    // Both may be null.
    const Ref<SoundRef> sound;
    const Ref<AbilityPositionRef> position;
    const std::vector<AbilityActionRef> actions;

    // In points of the meter, and in its quarters from 0 to 4.
    int meterCost() const;
    int meterNotches() const;
    // The name and the description with its values. `showSP` adds the cost, whose markup the caller converts.
    std::string getTooltipText(int power, double bonus, bool showSP = false);
    // Fetches the art of all its actions ahead of their first use.
    void loadAssets() const;

protected:
    std::string assetFolder() const override { return AssetURL::ABILITY; }
};
