#include "model/ability/AbilityActionRef.h"

#include <algorithm>
#include <cmath>

Point AbilityActionRef::getValueRange(int power, double mult) const {
    const double amount = power * (value * mult), reach = std::abs(amount) * std::max(0.0, spread);
    return {(amount - reach) / 100, (amount + reach) / 100};
}

Point AbilityActionRef::getTotalValueRange(int power, double mult) const {
    const auto [low, high] = getValueRange(power, mult);
    const double first = std::floor(std::abs(low) + 0.5), second = std::floor(std::abs(high) + 0.5);
    return low < 0 || high < 0 ? Point{second, first} : Point{first, second};
}
