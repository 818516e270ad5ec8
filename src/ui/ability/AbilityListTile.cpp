/*
 * Builds an ability row in two stages: the constructor sets the layout and the mouse behaviour,
 * while loadAssets() later fills the text and fetches the icon, with an animation until it
 * arrives.
 */
#include "ui/ability/AbilityListTile.h"

#include "model/assets/Asset.h"
#include "ui/ability/AbilityArt.h"
#include "ui/display/TextFields.h"

AbilityListTile::AbilityListTile(const Ref<AbilityRef>& ability, int power, double bonus, bool clickable, bool showDesc)
    : GameSpriteContainer("ability/AbilityListTile"),
      abilityRef(ability),
      _power(power),
      _bonus(bonus) {
    loadingIcon.stop();
    showAbilityCost(part<Clip>("meterNotches"), *ability);
    bg.setVisible(showDesc);
    descTxt.setVisible(showDesc);
    if (!clickable)
        return;
    setHandCursor(true);
    // The row itself, not one of its parts, becomes the target of a click.
    setMouseChildren(false);
    lightUp(*this, 0.15);
}

void AbilityListTile::loadAssets() {
    if (std::exchange(_loaded, true))
        return;
    if (descTxt.visible())
        Util::verticalAlignTextfield(descTxt, abilityRef->getTooltipText(_power, _bonus));
    loadingIcon.play();
    showAbilityIcon(part<Sprite>("icon"), *abilityRef).whenLoaded(this, &AbilityListTile::onIconLoaded);
}

void AbilityListTile::setWidth(double width) {
    // Must precede the change of bg, whose old width it reads. Going from 328 to 400 widens the
    // text by 72.
    descTxt.setWidth(descTxt.width() + width - bg.width());
    bg.setWidth(width);
}

void AbilityListTile::onIconLoaded() {
    loadingIcon.stop();
    loadingIcon.removeFromParent();
}
