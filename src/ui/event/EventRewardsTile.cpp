/*
 * Shows one reward bracket with its rank range or its points, a border for the active state and a
 * row of items. The text and borders are set at construction, while the item icons wait for
 * loadAssets().
 */
#include "ui/event/EventRewardsTile.h"

#include <climits>

#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/item/ItemRow.h"

namespace {

// Ranks start at 1, so a lower minimum is raised. Brackets of 2 to 5, 1 to 1 and 101 to INT_MAX
// read "2-5", "1" and "101+".
std::string rankRangeText(const EventRewardRef& reward) {
    const int first = std::max(reward.min, 1);
    if (reward.max == INT_MAX)
        return Util::numberFormat(first) + "+";
    return (first < reward.max ? Util::numberFormat(first) + "-" : "") + Util::numberFormat(reward.max);
}

}  // namespace

EventRewardsTile::EventRewardsTile(const EventRef& event, const EventRewardRef& reward, bool displayRank, bool active)
    : GameSpriteContainer("event/EventRewardsTile"),
      _items(reward.items) {
    constexpr Color ACTIVE_COLOR = 0xFFFF00;
    const std::string text =
        displayRank ? lang::UI_RANK() + "<br>" + rankRangeText(reward)
                    : Util::numberFormat(event.getShownValue(std::max(reward.min, 0))) + "<br>" + lang::UI_POINTS();
    showText("rewardTxt", active ? Util::colorString(text, ACTIVE_COLOR) : text);
    showPart("activeBorder", active);
    showPart("inactiveBorder", !active);
}

void EventRewardsTile::loadAssets() {
    // Icons and items are matched by index, so addItemRow has to return one icon for each item in
    // the same order. Items that can be opened for a look at their contents get the view tooltip.
    const ItemIcon::Tiles icons = addItemRow(*this, "items", _items);
    for (std::size_t i = 0; i < icons.size(); ++i)
        if (const Ref<ItemRef>& item = _items[i].itemRef; item && item->isViewable() && item->hasContents())
            icons[i]->setItemTooltipType(ItemTooltip::TYPE_VIEW);
}
