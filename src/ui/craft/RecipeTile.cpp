/*
 * Draws a recipe row and runs its button. The constructor only stores the recipe and wires the
 * button, which calls craft() after the question is confirmed. loadAssets() builds the icon and
 * the cost row later, and update() then sets how everything looks.
 */
#include "ui/craft/RecipeTile.h"

#include "ui/craft/CostRow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"

RecipeTile::RecipeTile(const ItemData& result, std::optional<ItemDatas> costs, const std::string& label, double shade)
    : GameSpriteContainer("craft/RecipeTile"),
      _result(result),
      _costs(std::move(costs)),
      _shade(shade) {
    showText(craftBtn, label);
    onPress(craftBtn, [this] { confirm(this, question(), [this] { craft(); }); });
}

void RecipeTile::updateAll(const ListView& list) {
    for (RecipeTile* tile : list.madeTiles<RecipeTile>())
        tile->update();
}

void RecipeTile::loadAssets() {
    // A second call must not place the icon and the cost row again.
    if (_icon)
        return;
    const Ref<ItemRef>& item = _result.itemRef;
    _icon = &place("result", make<ItemIcon>(item, _result.qty, ItemIconOptions{.clickable = true}));
    _icon->showComparison();
    if (item && (item->itemType == ItemRef::ITEM_TYPE_FAMILIAR || (item->isViewable() && item->hasContents())))
        _icon->setItemTooltipType(ItemTooltip::TYPE_VIEW);
    _costRow = &place("costs", make<CostRow>(_costs.value_or(ItemDatas()), locked()));
    update();
}

void RecipeTile::update() {
    // An update may arrive before the row has loaded its assets, when there is no icon or cost row
    // to refresh.
    if (!_icon)
        return;
    const bool isLocked = locked(), met = getRequirementsMet();
    DisplayObject& border = part<DisplayObject>("border");
    // Locked wins over too dear: a locked row gets 0.75, an affordable one 0, and a trade that is
    // too dear its shade of 0.25.
    Util::adjustColor(&border, isLocked ? 0.75 : met ? 0 : _shade);
    border.setAlpha(isLocked ? 0.9 : 1);
    part<Clip>("arrow").gotoAndStop(met ? "on" : "off");
    Util::setObjectEnabled(&craftBtn, met);
    const bool silhouette = _result.itemRef && _result.itemRef->isHidden();
    _icon->setHidden(isLocked ? ItemIcon::MYSTERY : silhouette ? ItemIcon::SILHOUETTE : ItemIcon::KNOWN);
    _costRow->update();
}
