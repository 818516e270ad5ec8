// How an object's colours are changed: 3 rows of weights for red, green and blue and an offset, in units of 0 to 255.
// Composed down the tree and limited only at the end; alpha is apart.
#pragma once

#include <array>
#include <cstdint>

struct ColorMatrix {
    std::array<std::array<float, 4>, 3> rows{{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};

    // Composes the two: `inner` is applied first.
    ColorMatrix operator*(const ColorMatrix& inner) const;
    // Whether each channel depends on itself alone.
    bool diagonal() const;
    bool operator==(const ColorMatrix&) const = default;

    static ColorMatrix scaled(float red, float green, float blue);
};

// A colour without alpha, as 0xRRGGBB.
using Color = std::uint32_t;

constexpr int redOf(Color color) {
    return color >> 16 & 255;
}
constexpr int greenOf(Color color) {
    return color >> 8 & 255;
}
constexpr int blueOf(Color color) {
    return color & 255;
}
