// One blow, shot or cure of an ability.
#pragma once

#include "model/xml/XMLReader.h"

struct AbilityActionRef {
    explicit AbilityActionRef(const XMLReader& action)
        : value(action["value"].real()),
          spread(action["spread"].real(0.1)),
          random(action["random"].integer()),
          pierce(action["pierce"].integer()),
          bounces(action["bounces"].integer()) {}

    // How much it deals at a power: hundredths of a point for each point of power; below 0 it cures.
    double value;
    // How far chance can move that, as a fraction of it.
    double spread;
    // Targets that chance picks, targets behind the first, and targets that it jumps on to.
    int random, pierce, bounces;

    // The least and the most that it deals.
    Point getValueRange(int power, double mult) const;
    // The same for texts: whole numbers without a sign, the smaller one first.
    Point getTotalValueRange(int power, double mult) const;
};
