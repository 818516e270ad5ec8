/*
 * Fills a recipe list with the trades it is given, in a window of its own.
 */
#include "ui/craft/CraftTradeWindow.h"

#include "ui/craft/ItemTradeTile.h"

CraftTradeWindow::CraftTradeWindow(const std::vector<Ref<CraftTradeRef>>& trades)
    : GameSpriteWindow("craft/CraftTradeWindow") {
    ItemTradeTile::fillList(placeList(RecipeTile::listOptions()), trades);
    listenForClose();
}
