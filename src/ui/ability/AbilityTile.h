// The button of one ability in a battle, 56 by 56 around its origin. Sends Event::SELECT when it is chosen.
#pragma once

#include "model/ability/AbilityRef.h"
#include "ui/game/GameTextSprite.h"

class Asset;

class AbilityTile : public GameTextSprite {
public:
    // `power` and `bonus` are the combatant's, for the tooltip. `index` is the tile's place in its row.
    AbilityTile(const Ref<AbilityRef>& abilityRef, int power, double bonus, int index = 0, const std::string& key = {});

    const Ref<AbilityRef> abilityRef;

    bool clickable() const { return mouseEnabled(); }
    void setClickable(bool clickable = true);
    // Tints the tile red, for an ability that is used up.
    void setDisabled(bool disabled = false);
    void setShimmer(bool enabled = true) { shimmer.setScale(enabled ? 1 : 0); }
    // The keyboard hint; empty for none.
    const std::string& key() const { return _key; }
    void setKey(const std::string& key);

private:
    void onClick();

    const int _index;
    std::string _key;

    Sprite& icon = part<Sprite>("icon");
    Clip& shimmer = part<Clip>("shimmer");
    Clip& border = part<Clip>("border");
    Clip& meterNotches = part<Clip>("meterNotches");
    Clip& meterOverlay = part<Clip>("meterOverlay");
};
