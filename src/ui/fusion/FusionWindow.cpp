/*
 * Fills a list with fusion recipes picked by a rarity filter. A change of the filter rebuilds the
 * rows, while a change of the bag only updates the present tiles and does not sort them anew.
 */
#include "ui/fusion/FusionWindow.h"

#include "model/character/Character.h"
#include "ui/craft/CraftActions.h"
#include "ui/fusion/FusionTile.h"

namespace {

RarityFilter::Items getFusionRecipes() {
    const std::vector<Ref<FusionRef>> recipes = FusionBook::rows();
    return {recipes.begin(), recipes.end()};
}

}  // namespace

FusionWindow::FusionWindow()
    : GameSpriteWindow("fusion/FusionWindow"),
      filter(place("dropdown", make<RarityFilter>(getFusionRecipes()))) {
    showText("nameTxt", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_FUSION));
    filter.addEventListener(Event::CHANGE, this, &FusionWindow::showRecipes);
    followBag(this, [this] { RecipeTile::updateAll(list); });
    listenForClose();
    showRecipes();
}

void FusionWindow::showRecipes() {
    RarityFilter::Items recipes = filter.shown();
    std::ranges::reverse(recipes);
    // The partition is stable, so both groups keep the reversed order: a, b, c, d with b and d
    // owned becomes d, b, c, a.
    std::ranges::stable_partition(recipes, [](const Ref<ItemRef>& recipe) { return me().hasOwnedItem(*recipe); });

    showText("countTxt", filter.getOwnedText());
    list.scrollToTop();
    list.setRows(recipes, [](const Ref<ItemRef>& recipe) {
        return make<FusionTile>(boost::static_pointer_cast<FusionRef>(recipe));
    });
}
