/*
 * Draws one calendar day, with its looks decided by comparing the day with the character's
 * dailyID(). The constructor sets the text, the borders and the fading; loadAssets() adds the
 * glow, the tooltip and the item icon.
 */
#include "ui/daily/DailyRewardTile.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/display/DisplayEffects.h"
#include "ui/item/ItemIcon.h"

namespace {

// The text may give the number its place; else the number follows it.
std::string getDayText(int day) {
    const std::string number = Util::numberFormat(day), text = lang::UI_DAY({number});
    return text.find(number) == std::string::npos ? text + " " + number : text;
}

}  // namespace

DailyRewardTile::DailyRewardTile(const Ref<DailyRewardRef>& rewardRef)
    : GameItemSprite("daily/DailyRewardTile"),
      _rewardRef(rewardRef) {
    // With dailyID() at 4, days 1 to 4 are behind, day 5 is today's, and day 6 is neither.
    const bool behind = rewardRef->day <= me().dailyID(), today = rewardRef->day - 1 == me().dailyID();
    const std::string day = getDayText(rewardRef->day);
    showText("dayTxt", today ? Util::parseString("{" + day + "}") : day);
    showPart("borderHighlight", today);
    showPart("border", !today);
    part<DisplayObject>("border").setAlpha(behind ? 0.25 : 0.5);
    setAlpha(behind ? 0.25 : 1);
    setMouseChildren(false);
    lightUp(*this);
}

void DailyRewardTile::loadAssets() {
    // The constructor made this border visible for today's tile only, so its visibility tells the
    // day here.
    if (part<DisplayObject>("borderHighlight").visible())
        Util::glow(this, 0.25);
    if (_rewardRef->items.empty())
        return;
    // Only the first stack gets an icon and a tooltip, even if the day holds more.
    const ItemData& stack = _rewardRef->items[0];
    setItemTooltip(stack.itemRef, {.qty = stack.qty});
    place("placeholderItem", make<ItemIcon>(stack.itemRef, stack.qty));
}
