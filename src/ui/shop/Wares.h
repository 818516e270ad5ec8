// What all places that sell items share: a ware's price, the way to buy it, and the choice of a quantity.
#pragma once

#include "ui/item/ItemTooltip.h"

class Dropdown;

// What a ware costs at the moment.
struct WarePrice {
    // The currency; 0 for money.
    int currencyID = 0;
    // The price as HTML; green in a sale.
    std::string text = {};
    // The share of the list price that a sale leaves.
    double mult = 1;
};

// `data` is the row that offers the item, as in PurchaseOptions.
WarePrice getWarePrice(const ItemRef& item, int qty, const Ref<Object>& data = {});
// Opens the platform's store if the item is sold for money. Returns whether it is.
bool buyForMoney(const ItemRef& item);
// Asks whether to buy `qty` of something that is named in HTML, for that many of a currency.
std::string getPurchaseQuestion(const std::string& name, int qty, double cost, const std::string& currencyName);

// An item with contents shows them first, and is bought from there.
ItemTooltip::Type getBuyAction(const ItemRef& item);
// Offers VariableBook::shopQuantities().
Ref<Dropdown> makeQuantityDropdown();
// The quantity chosen in such a dropdown; 1 if it has none.
int getChosenQuantity(const Dropdown& dropdown);
