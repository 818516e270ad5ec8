/*
 * Draws numbers, choices and shuffles from one engine, seeded by the system at first use and again
 * by seedRandom(). randomString() is apart from it and asks the system's random device directly.
 */
#include "model/utility/Random.h"

#include <cmath>
#include <iterator>
#include <random>
#include <string_view>

namespace Util {

namespace {

std::mt19937_64& source() {
    static std::mt19937_64 engine(std::random_device{}());
    return engine;
}

}  // namespace

double random() {
    // The shift leaves 53 bits, as many as a double holds exactly, so the largest result is just
    // below 1.
    return double(source()() >> 11) * 0x1p-53;
}

int randomInt(int min, int max) {
    // Computed in double because max - min may not fit an int. For 1 to 6, the product lies from 0
    // to below 6, which gives 1 to 6.
    return int(std::floor(random() * (double(max) - min + 1)) + min);
}

double randomNumber(double min, double max) {
    return random() * (max - min) + min;
}

bool randomBoolean() {
    return randomInt(0, 1) == 1;
}

std::string randomString(int length) {
    constexpr std::string_view CHARACTERS = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
    std::random_device secure;
    std::uniform_int_distribution<size_t> any(0, CHARACTERS.size() - 1);
    std::string text;
    // A length of 0 or less gives an empty text.
    while (int(text.size()) < length)
        text += CHARACTERS[any(secure)];
    return text;
}

Ease randomEase() {
    constexpr Ease CURVES[] = {ease::backInOut,    ease::bounceInOut, ease::circInOut, ease::cubicInOut,
                               ease::elasticInOut, ease::expoInOut,   ease::linear,    ease::quadInOut,
                               ease::quartInOut,   ease::quintInOut,  ease::sineInOut};
    return CURVES[randomInt(0, int(std::size(CURVES)) - 1)];
}

void seedRandom(unsigned seed) {
    source().seed(seed);
}

}  // namespace Util
