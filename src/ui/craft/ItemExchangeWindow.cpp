/*
 * Asks for confirmation of the chosen quantity, runs the exchange and scrolls the window out when
 * doItemExchange() calls back.
 */
#include "ui/craft/ItemExchangeWindow.h"

#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/craft/CraftActions.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemStats.h"

ItemExchangeWindow::ItemExchangeWindow(const ItemData& stack)
    : ItemQuantityWindow("craft/ItemExchangeWindow", stack, stack.qty) {
    if (getWornPiece(*stack.itemRef) == stack.itemRef)
        thumbnail.playComparison(ItemCompareWidget::COMPARE_EQUIPPED);
    onPress("exchangeBtn", &ItemExchangeWindow::onExchange);
}

void ItemExchangeWindow::onExchange() {
    // The choice is read once and copied into the callback, so the quantity that is exchanged is
    // the one named in the question.
    const ItemData stack = chosen();
    confirm(this, lang::UI_EXCHANGE_CONFIRM_COUNT({Util::numberColor(Util::numberFormat(stack.qty))}),
            [=, this] { doItemExchange(*this, {stack}, CURRENCY_TYPE_EARNED, [this] { scrollOut(); }); });
}
