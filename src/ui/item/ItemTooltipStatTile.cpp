/*
 * Fills one stat row with the icon, name and value of the stat, and adds a coloured difference
 * with a mark if there is one.
 */
#include "ui/item/ItemTooltipStatTile.h"

#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/item/ItemCompareWidget.h"

ItemTooltipStatTile::ItemTooltipStatTile(Stat stat, int value, int change) : GameSprite("item/ItemTooltipStatTile") {
    setMouseChildren(false);
    showPart("powerIcon", stat == STAT_POWER);
    showPart("staminaIcon", stat == STAT_STAMINA);
    showPart("agilityIcon", stat == STAT_AGILITY);
    showText("nameTxt", CharacterStats::getStatName(stat));
    showText("statTxt", Util::numberFormat(value));
    // An unchanged stat ends here, without a text or a mark for the change.
    if (change == 0)
        return;
    const bool better = change > 0;
    // The plus is put in front for a gain, so a change of 5 reads "+5".
    showText("changeTxt", Util::colorString((better ? "+" : "") + Util::numberFormat(change),
                                            better ? Util::COLOR_HIGH : Util::COLOR_LOW));
    place("compare", make<ItemCompareWidget>())
        .setCompare(better ? ItemCompareWidget::COMPARE_BETTER : ItemCompareWidget::COMPARE_WORSE);
}
