// Events in which all players hold off waves of enemies. Their points together reach tiers with better rewards.
#pragma once

#include "model/event/EventBook.h"

struct InvasionEventTierRef {
    explicit InvasionEventTierRef(const XMLReader& row);

    int id;
    // The community points at which the tier is reached.
    double points;
    std::optional<EventRewards> rankRewards, pointRewards;
};

class InvasionEventRef : public EventRef {
public:
    InvasionEventRef(int id, const XMLReader& row);

    // The tier with the highest threshold that the community points reach; of equal ones the first. Null for none.
    const InvasionEventTierRef* getTierRef(double points) const;
    const InvasionEventTierRef* getFirstTierRef() const { return getTierRef(0); }
    const InvasionEventTierRef* getLastTierRef() const { return getTierRef(std::numeric_limits<double>::max()); }

    const std::vector<InvasionEventTierRef> tiers;
};

class InvasionEventBook : public EventTypeBook<InvasionEventRef> {};
