// Random numbers and choices.
#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "runtime/time/Ease.h"

namespace Util {

// From 0 inclusive to 1 exclusive.
double random();
// Both ends are included.
int randomInt(int min, int max);
double randomNumber(double min, double max);
bool randomBoolean();
// Unpredictable letters and digits, for device ids.
std::string randomString(int length = 30);
// One of the curves that begin and end alike.
Ease randomEase();

template <class T>
std::vector<T> randomize(std::vector<T> list) {
    for (int left = int(list.size()); left > 1; --left)
        std::swap(list[left - 1], list[randomInt(0, left - 1)]);
    return list;
}

// The same seed gives the same sequence. randomString() is not affected.
void seedRandom(unsigned seed);

}  // namespace Util
