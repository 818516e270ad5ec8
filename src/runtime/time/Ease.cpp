/*
 * Computes the easing curves from ease-in functions that lead from 0 to 1, mostly through out()
 * and inOut(). Nothing is stored between calls. Shares are expected from 0 to 1 and are not
 * clamped, while the back and elastic curves return values outside that range on their way.
 */
#include "runtime/time/Ease.h"

#include <cmath>
#include <numbers>

namespace {

// Each family is defined by its ease-in curve; the other curves mirror and join it.
template <class Curve>
double out(Curve in, double share) {
    return 1 - in(1 - share);
}

template <class Curve>
double inOut(Curve in, double share) {
    // For the quadratic curve, 0.25 gives 0.5² / 2 = 0.125 and 0.75 gives 0.875. The halves meet
    // at 0.5 because the ease-in curves end at 1.
    return share < 0.5 ? in(2 * share) / 2 : 1 - in(2 - 2 * share) / 2;
}

auto power(int exponent) {
    return [exponent](double share) { return std::pow(share, exponent); };
}

auto back(double overshoot) {
    return [overshoot](double share) { return share * share * ((overshoot + 1) * share - overshoot); };
}

// Swings back by a tenth of the way. Joined halves need the larger one to do the same.
constexpr double OVERSHOOT = 1.70158, HALF_OVERSHOOT = OVERSHOOT * 1.525;

double expo(double share) {
    // The power alone would begin at 2^-10, about 0.001, instead of 0.
    return share <= 0 ? 0 : std::exp2(10 * (share - 1));
}

double elastic(double share) {
    constexpr double PERIOD = 0.45;
    // At share 1 the sine stands a quarter period before zero, at -1, so the curve ends at 1.
    return -expo(share) * std::sin((share - 1 - PERIOD / 4) * 2 * std::numbers::pi / PERIOD);
}

double bounce(double share) {
    struct Arc {
        double end, middle, height;
    };
    // Parabolas over the mirrored time; the infinite end stops the search. Share 0 gives place
    // 2.75 and 1 - 0.125² - 0.984375 = 0.
    static constexpr Arc ARCS[] = {{1, 0, 0}, {2, 1.5, 0.75}, {2.5, 2.25, 0.9375}, {INFINITY, 2.625, 0.984375}};
    double place = (1 - share) * 2.75;
    const Arc* arc = ARCS;
    while (arc->end < place)
        ++arc;
    return 1 - (place - arc->middle) * (place - arc->middle) - arc->height;
}

}  // namespace

double ease::linear(double share) {
    return share;
}

double ease::quintOut(double share) {
    return out(power(5), share);
}

double ease::backIn(double share) {
    return back(OVERSHOOT)(share);
}

double ease::backOut(double share) {
    return out(back(OVERSHOOT), share);
}

double ease::quadInOut(double share) {
    return inOut(power(2), share);
}

double ease::cubicInOut(double share) {
    return inOut(power(3), share);
}

double ease::quartInOut(double share) {
    return inOut(power(4), share);
}

double ease::quintInOut(double share) {
    return inOut(power(5), share);
}

double ease::sineInOut(double share) {
    return (1 - std::cos(share * std::numbers::pi)) / 2;
}

double ease::expoInOut(double share) {
    return inOut(expo, share);
}

double ease::circInOut(double share) {
    return inOut([](double half) { return 1 - std::sqrt(1 - half * half); }, share);
}

double ease::backInOut(double share) {
    return inOut(back(HALF_OVERSHOOT), share);
}

double ease::bounceInOut(double share) {
    return inOut(bounce, share);
}

double ease::elasticInOut(double share) {
    return inOut(elastic, share);
}
