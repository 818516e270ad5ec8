/*
 * Looks up the current bonus afresh on each update and each click, and changes the icon only when
 * the bonus is a different one.
 */
#include "ui/daily/DailyBonusTile.h"

#include "model/assets/Asset.h"
#include "model/utility/Times.h"

void DailyBonusTile::update() {
    const Ref<DailyBonusRef> bonus = DailyBonusBook::getCurrentBonusRef();
    setVisible(bool(bonus));
    if (bonus)
        setTime(bonus->getMillisecondsRemaining(), Util::DAY_MILLISECONDS);
    // The exchange stores the new bonus and compares the old one with it, so the asset is not set
    // again on every update.
    if (std::exchange(_shown, bonus) != bonus)
        setAsset(bonus ? bonus->getIconAsset(true) : nullptr);
}

void DailyBonusTile::onClick() {
    if (const Ref<DailyBonusRef> bonus = DailyBonusBook::getCurrentBonusRef())
        showDetails(bonus->name(), bonus->getMillisecondsRemaining(), Util::DAY_MILLISECONDS, bonus->modifiers);
}
