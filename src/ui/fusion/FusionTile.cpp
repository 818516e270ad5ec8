/*
 * Represents one fusion as a recipe row: it words the question, sends the fusion to the server and
 * shows the outcome. The reply is first applied to the character's items, and the result then
 * appears as an animation or as a plain item view.
 */
#include "ui/fusion/FusionTile.h"

#include "dalcs/MerchantDALC.h"
#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/utility/SaveState.h"
#include "ui/craft/ItemTradeTile.h"
#include "ui/dialog/Ask.h"
#include "ui/fusion/FusionResultWindow.h"
#include "ui/item/ItemOpeners.h"

namespace {

void applyFusion(const ItemDatas& costs, const Message& reply) {
    const ItemData result(reply);
    me().addItems({result});
    me().removeItems(costs);
    FernwickAnalytics::checkEconomyTransaction({ECONOMY_TYPE_FUSION, ECONOMY_CONTEXT_CRAFT}, reply, costs, {result});
}

}  // namespace

FusionTile::FusionTile(const Ref<FusionRef>& fusion)
    : RecipeTile(fusion->tradeRef.resultItem, fusion->tradeRef.requiredItems, lang::UI_FUSE(), ItemTradeTile::SHADE),
      _fusion(fusion) {}

bool FusionTile::locked() const {
    return !me().hasOwnedItem(*_fusion);
}

std::string FusionTile::question() const {
    std::string names;
    // Only familiars are named, joined as in "A, B". Other ingredients are left out of the
    // question.
    for (const ItemData& cost : _fusion->tradeRef.requiredItems)
        if (cost.itemRef && cost.itemRef->itemType == ItemRef::ITEM_TYPE_FAMILIAR)
            names += (names.empty() ? "" : ", ") + cost.itemRef->coloredName();
    return lang::UI_FUSE_CONFIRM({names});
}

void FusionTile::craft() {
    // The step that updates the items holds its own reference to the fusion and does not use the
    // tile.
    ask(*this, MerchantDALC::doItemFusion(_fusion->id),
        {.apply = [fusion = _fusion](const Message& reply) { applyFusion(fusion->tradeRef.requiredItems, reply); },
         .show = [this](const Message& reply) { showResult(ItemData(reply)); }});
}

void FusionTile::showResult(const ItemData& result) {
    const bool animated =
        saveState().animations() &&
        SaveState::getAnimationsType(SaveState::ANIMATION_TYPE_FUSION, saveState().getAnimationsTypes(me().id()));
    // The animation reads name and figure from the recipe's result, so it needs an itemRef there.
    // Otherwise the item from the reply is shown, if it has one.
    if (animated && _fusion->tradeRef.resultItem.itemRef)
        FusionResultWindow::show(_fusion, ancestor<GameSpriteWindow>());
    else if (result.itemRef)
        showItem(result, {.added = true});
}
