// What all places that sell items share: the action of a ware's tooltip, and the choice of a quantity.
#pragma once

#include "ui/item/ItemTooltip.h"

class Dropdown;

// An item with contents shows them first, and is bought from there.
ItemTooltip::Type getBuyAction(const ItemRef& item);
// Offers VariableBook::shopQuantities().
Ref<Dropdown> makeQuantityDropdown();
// The quantity chosen in such a dropdown; 1 if it has none.
int getChosenQuantity(const Dropdown& dropdown);
