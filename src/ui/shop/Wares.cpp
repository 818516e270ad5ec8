#include "ui/shop/Wares.h"

#include "model/language/TextKey.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/dropdown/Dropdown.h"

ItemTooltip::Type getBuyAction(const ItemRef& item) {
    return item.hasContents() ? ItemTooltip::TYPE_VIEW : ItemTooltip::TYPE_BUY;
}

Ref<Dropdown> makeQuantityDropdown() {
    std::vector<DropdownObject> options;
    for (const int qty : VariableBook::shopQuantities())
        options.push_back({"ui_number_multiplier"_text({Util::numberFormat(qty, false)})});
    return make<Dropdown>("ui_quantity"_text(), options);
}

int getChosenQuantity(const Dropdown& dropdown) {
    const std::vector<int>& quantities = VariableBook::shopQuantities();
    const int index = dropdown.selectedIndex();
    return index >= 0 && index < std::ssize(quantities) ? quantities[index] : 1;
}
