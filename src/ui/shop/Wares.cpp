/*
 * Works out prices, purchase questions and quantities for the places that sell items.
 * getWarePrice() and buyForMoney() look for the same payment product, so they agree on which wares
 * cost money. The dropdown and getChosenQuantity() both rely on the order of
 * VariableBook::shopQuantities().
 */
#include "ui/shop/Wares.h"

#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/display/DisplayColor.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/item/ItemPurchase.h"
#include "ui/payment/PaymentOpeners.h"

ItemTooltip::Type getBuyAction(const ItemRef& item) {
    return item.hasContents() ? ItemTooltip::TYPE_VIEW : ItemTooltip::TYPE_BUY;
}

WarePrice getWarePrice(const ItemRef& item, int qty, const Ref<Object>& data) {
    // A product for money goes before any price in a currency. The result keeps currency 0 and a
    // mult of 1, and `qty` plays no part in it.
    if (const Ref<PaymentRef> product = PaymentBook::getFirstPaymentByItem(item))
        return {.text = PaymentBook::getPaymentRefData(product).price};
    const int currencyID = getPriceCurrency(item, data);
    // Honor prices take no part in sales.
    const double mult = currencyID == CurrencyRef::CURRENCY_HONOR ? 1 : item.getCostMult(me().shopRotationID());
    const std::string amount = Util::numberFormat(double(item.getCost(currencyID, qty)));
    return {currencyID, mult == 1 ? amount : Util::parseString(Util::numberColor(amount)), mult};
}

bool buyForMoney(const ItemRef& item) {
    const Ref<PaymentRef> product = PaymentBook::getFirstPaymentByItem(item);
    if (product)
        doPaymentPurchase(product);
    return bool(product);
}

// `cost` is printed as it is given and not multiplied by `qty`, so it has to be the total.
std::string getPurchaseQuestion(const std::string& name, int qty, double cost, const std::string& currencyName) {
    const std::string price = Util::numberFormat(cost);
    if (qty == 1)
        return lang::PURCHASE_CONFIRM({name, price, currencyName});
    return lang::PURCHASE_QUANTITY_CONFIRM(
        {lang::UI_NUMBER_MULTIPLIER({Util::numberFormat(qty)}), name, price, currencyName});
}

Ref<Dropdown> makeQuantityDropdown() {
    const auto label = [](int qty) { return lang::UI_NUMBER_MULTIPLIER({Util::numberFormat(qty, false)}); };
    return make<Dropdown>(lang::UI_QUANTITY(), makeOptions(VariableBook::shopQuantities(), label));
}

int getChosenQuantity(const Dropdown& dropdown) {
    const std::vector<int>& quantities = VariableBook::shopQuantities();
    const int index = dropdown.selectedIndex();
    // With quantities of 1, 5 and 10, index 2 gives 10; an index outside the list, such as -1,
    // gives 1.
    return index >= 0 && index < std::ssize(quantities) ? quantities[index] : 1;
}
