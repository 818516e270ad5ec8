/*
 * Shows the obtainable familiars, narrowed by the rarity filter, and leads on to the fusions and
 * the stable. A change of the filter, the inventory or the stable ends in update, which rewrites
 * the count and sets the rows anew through makeCollectionTile.
 */
#include "ui/familiar/FamiliarsWindow.h"

#include "hub/DungeonScenes.h"
#include "hub/Features.h"
#include "model/character/Character.h"
#include "model/familiar/FamiliarBook.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "ui/dialog/Dialogs.h"
#include "ui/familiar/FamiliarOpeners.h"
#include "ui/fusion/FusionOpeners.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"

namespace {

RarityFilter::Items getObtainableFamiliars() {
    RarityFilter::Items familiars;
    for (const Ref<FamiliarRef>& familiar : FamiliarBook::rows())
        if (familiar->obtainable)
            familiars.push_back(familiar);
    return familiars;
}

Ref<ItemIcon> makeCollectionTile(const Ref<ItemRef>& familiar) {
    const auto tile = make<ItemIcon>(familiar, -1, ItemIconOptions{.clickable = true});
    tile->setItemTooltipType(ItemTooltip::TYPE_VIEW);
    tile->setQty(me().getItemQty(*familiar), true);
    if (!me().hasOwnedItem(*familiar) && !AppInfo::TESTING) {
        // The cast holds because the filter is given nothing but familiars. A familiar never owned
        // appears as a silhouette if its fusion is visible and as a mystery otherwise, and in both
        // cases its tile ignores the mouse.
        const bool known = static_cast<const FamiliarRef&>(*familiar).getFusionVisible();
        tile->setHidden(known ? ItemIcon::SILHOUETTE : ItemIcon::MYSTERY);
        tile->setMouseEnabled(false);
    }
    return tile;
}

}  // namespace

FamiliarsWindow::FamiliarsWindow()
    : GameSpriteWindow("familiar/FamiliarsWindow"),
      filter(place("dropdown", make<RarityFilter>(getObtainableFamiliars()))) {
    showText("nameTxt", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_FAMILIAR));
    onPress("fusionBtn", [this] { enter(Feature::FUSION, showFusionWindow); });
    onPress("stableBtn", [this] { enter(Feature::FAMILIAR_STABLE, showFamiliarStableWindow); });
    filter.addEventListener(Event::CHANGE, this, &FamiliarsWindow::update);
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &FamiliarsWindow::update);
    me().addEventListener(CharacterEvent::FAMILIAR_STABLE_CHANGE, this, &FamiliarsWindow::update);
    listenForClose();
    // The listeners report only later changes, so the first filling is done by hand.
    update();
}

void FamiliarsWindow::update() {
    showText("countTxt", filter.getOwnedText());
    list.setRows(filter.shown(), makeCollectionTile);
}

void FamiliarsWindow::enter(Feature feature, void (*show)(GameScreen* parent)) {
    // The dungeon is checked first: inside one, the player gets that message even if the feature
    // is locked too.
    if (currentDungeon())
        showError(lang::DUNGEON_RESTRICTION());
    else if (checkGameRequirement(getFeatureRequirement(feature)))
        show(this);
}
