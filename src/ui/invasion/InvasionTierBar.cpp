/*
 * Draws a bar filled by the community's points as a share of the last tier's, and puts a numbered
 * tile on it for each tier.
 */
#include "ui/invasion/InvasionTierBar.h"

#include "model/utility/Numbers.h"
#include "runtime/text/TextField.h"
#include "ui/utility/FillBar.h"

InvasionEventTierTile::InvasionEventTierTile(const InvasionEventRef& event, const InvasionEventTierRef& tier,
                                             bool current)
    : GameSprite("invasion/InvasionEventTierTile") {
    constexpr Color GREY = 0x999999;
    showText("tierTxt", Util::numberFormat(tier.id));
    part<TextField>("tierTxt").setTextColor(current ? Util::COLOR_HIGH : GREY);
    // Tiers are compared by address, so `tier` has to be the event's own element and not a copy.
    showPart("notch", &tier != event.getFirstTierRef() && &tier != event.getLastTierRef());
}

// If even the last tier needs no points, the bar is full once they are known, and all marks stand at its start.
InvasionTierBar::InvasionTierBar(const InvasionEventRef* event, double communityPoints)
    : GameSprite("invasion/InvasionTierBar") {
    Clip& bar = part<Clip>("tierBar");
    const InvasionEventTierRef* last = event ? event->getLastTierRef() : nullptr;
    if (!last) {
        fillBar(bar, 0);
        return;
    }
    // The width is taken before the bar is filled, so the marks do not depend on what filling does
    // to the clip.
    const double end = last->points, width = bar.width();
    // With a last tier at 2000, 500 points give 0.25. With a last tier at 0 nothing is divided:
    // the comparison gives 1, or 0 for -1.
    fillBar(bar, end > 0 ? communityPoints / end : communityPoints >= 0);
    for (const InvasionEventTierRef& tier : event->tiers) {
        const auto tile = make<InvasionEventTierTile>(*event, tier, &tier == event->getTierRef(communityPoints));
        // On a bar 300 wide that ends at 2000, the tier at 500 points stands 75 past bar.x().
        tile->setPosition(roundHalfUp(bar.x() + (end > 0 ? width * tier.points / end : 0)), bar.y());
        addChild(tile);
    }
}
