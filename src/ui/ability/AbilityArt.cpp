/*
 * Fits an ability's icon and its cost mark into display objects that the caller supplies.
 */
#include "ui/ability/AbilityArt.h"

#include "model/ability/AbilityRef.h"
#include "model/assets/Asset.h"

Asset& showAbilityIcon(Sprite& holder, const AbilityRef& ability) {
    // Measured before the icon becomes a child, and copied into fit, which may run after this
    // function has returned.
    const Rectangle box = holder.box();
    Asset* icon = holder.addChild(ability.getIconAsset(true));
    const auto fit = [icon, box] {
        icon->setWidth(box.width);
        icon->setHeight(box.height);
    };
    if (icon->loaded())
        fit();
    else
        icon->on(Event::COMPLETE, icon, fit);
    return *icon;
}

void showAbilityCost(Clip& notches, const AbilityRef& ability) {
    if (const int count = ability.meterNotches())
        notches.gotoAndStop(count);
    else
        notches.removeFromParent();
}
