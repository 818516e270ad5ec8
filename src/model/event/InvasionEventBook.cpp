/*
 * Builds invasion events and finds the tier that a community total has reached.
 */
#include "model/event/InvasionEventBook.h"

InvasionEventTierRef::InvasionEventTierRef(const XMLReader& row)
    : id(row["id"].integer()),
      points(row["points"].real()),
      rankRewards(EventRewards::fromXml(row, "rewards/ranks")),
      pointRewards(EventRewards::fromXml(row, "rewards/points")) {}

InvasionEventRef::InvasionEventRef(int id, const XMLReader& row)
    : EventRef(EVENT_TYPE_INVASION, id, row),
      tiers(row.list<InvasionEventTierRef>("tier")) {}

const InvasionEventTierRef* InvasionEventRef::getTierRef(double points) const {
    const InvasionEventTierRef* reached = nullptr;
    // Tiers may stand in any order: with thresholds 0, 500 and 100, a total of 300 picks 100. The
    // result points into tiers, so it must not outlive the event.
    for (const InvasionEventTierRef& tier : tiers)
        if (tier.points <= points && (!reached || tier.points > reached->points))
            reached = &tier;
    return reached;
}
