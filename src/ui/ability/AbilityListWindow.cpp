/*
 * Fills a list with one tile per ability, in the order AbilityRef::sorted gives; the tiles share
 * one power and bonus and take the list's width.
 */
#include "ui/ability/AbilityListWindow.h"

#include "ui/ability/AbilityListTile.h"
#include "ui/utility/ListView.h"

AbilityListWindow::AbilityListWindow(const Abilities& abilities, int power, double bonus)
    : GameSpriteWindow("ability/AbilityListWindow") {
    listenForClose();
    ListView& list = placeList({.rowHeight = AbilityListTile::PITCH});
    list.setRows(AbilityRef::sorted(abilities), [=, width = list.width()](const Ref<AbilityRef>& ability) {
        auto tile = make<AbilityListTile>(ability, power, bonus, false);
        tile->setWidth(width);
        return tile;
    });
}
