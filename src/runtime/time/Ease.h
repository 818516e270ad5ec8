// Curves for property tweens: from the share of the time that has passed to the share of the way.
#pragma once

using Ease = double (*)(double share);

namespace ease {

double linear(double share);

// One set for each family; "in" starts slowly, "out" ends slowly.
#define ORMSGATE_EASE(Family)         \
    double Family##In(double share);  \
    double Family##Out(double share); \
    double Family##InOut(double share);
ORMSGATE_EASE(quad)
ORMSGATE_EASE(cubic)
ORMSGATE_EASE(quart)
ORMSGATE_EASE(quint)
ORMSGATE_EASE(strong)
ORMSGATE_EASE(sine)
ORMSGATE_EASE(expo)
ORMSGATE_EASE(circ)
ORMSGATE_EASE(back)
ORMSGATE_EASE(bounce)
ORMSGATE_EASE(elastic)
#undef ORMSGATE_EASE

}  // namespace ease
