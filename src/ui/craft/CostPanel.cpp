/*
 * Shows a price and keeps its button in step with what the player owns. show() stores the cost and
 * the count, and update() builds row and button state from them, so a change in the bag can repeat
 * update() without new arguments.
 */
#include "ui/craft/CostPanel.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "model/utility/Numbers.h"
#include "server/ServerConstants.h"
#include "ui/craft/CostRow.h"
#include "ui/craft/CraftActions.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemOpeners.h"

CostPanel::CostPanel(const std::string& label, const std::string& desc, std::function<void()> pay)
    : GameSprite("craft/CostPanel") {
    showText("payBtn", label);
    showText("descTxt", desc);
    showText("costTxt", Util::formatLabel(lang::UI_COST()));
    onPress("payBtn", std::move(pay));
    followBag(this, [this] { update(); });
}

void CostPanel::show(const std::string& title, const Ref<CraftRef>& cost, int rerolls) {
    _cost = cost;
    // The count comes from the server; one more than it must still be a positive int.
    _rerolls = std::clamp(rerolls, 0, std::numeric_limits<int>::max() - 1);
    showText("titleTxt", title);
    update();
}

void CostPanel::update() {
    // Two rerolls make the multiplier 3. Without a cost the row is built from an empty list.
    place("costs", make<CostRow>(_cost ? _cost->requiredItems : ItemDatas(), false, _rerolls + 1.0));
    // The null test must come first, as requirementsMet() is called through the cost. It takes the
    // plain count, not the multiplier.
    Util::setObjectEnabled(&part<DisplayObject>("payBtn"), _cost && _cost->requirementsMet(_rerolls));
}

void CostPanel::showReroll(const Ref<CraftRef>& cost, int rerolls) {
    show(lang::UI_REROLL() + (rerolls > 0 ? " (" + Util::numberFormat(rerolls) + ")" : ""), cost, rerolls);
}

ItemDatas removeSpentItems(const Message& reply) {
    const ItemDatas spent = ItemData::listFromMessage(reply.get(ServerConstants::ITEM_REMOVED));
    me().removeItems(spent);
    deductFromItemList(spent);
    return spent;
}
