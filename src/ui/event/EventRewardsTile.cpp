#include "ui/event/EventRewardsTile.h"

#include <climits>

#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/item/ItemIcon.h"

namespace {

std::string rankRangeText(const EventRewardRef& reward) {
    const std::string first = Util::numberFormat(std::max(reward.min, 1));
    if (reward.max == INT_MAX)
        return first + "+";
    return reward.min == reward.max ? Util::numberFormat(reward.max) : first + "-" + Util::numberFormat(reward.max);
}

}  // namespace

EventRewardsTile::EventRewardsTile(const EventRef& event, const EventRewardRef& reward, bool displayRank, bool active)
    : GameSpriteContainer("event/EventRewardsTile"),
      _items(reward.items) {
    constexpr Color ACTIVE_COLOR = 0xFFFF00;
    const std::string text =
        displayRank ? lang::UI_RANK() + "<br>" + rankRangeText(reward)
                    : Util::numberFormat(double(std::max(reward.min, 0)) / event.divider) + "<br>" + lang::UI_POINTS();
    showText("rewardTxt", active ? Util::colorString(text, ACTIVE_COLOR) : text);
    showPart("activeBorder", active);
    showPart("inactiveBorder", !active);
}

void EventRewardsTile::loadAssets() {
    const DisplayObject& items = part<DisplayObject>("items");
    const double step = items.width();
    double x = items.x() - step * (double(_items.size()) - 1) / 2;
    for (const ItemData& stack : _items) {
        const Ref<ItemIcon> icon = make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true});
        if (stack.itemRef && stack.itemRef->isViewable() && stack.itemRef->hasContents())
            icon->setItemTooltipType(ItemTooltip::TYPE_VIEW);
        icon->setX(std::exchange(x, x + step));
        icon->setY(items.y());
        addChild(icon);
    }
}
