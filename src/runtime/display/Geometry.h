// Points, rectangles and the placement of one object within another. Everything is in logical pixels unless it says so.
#pragma once

#include <cmath>

struct Point {
    double x = 0;
    double y = 0;
    bool operator==(const Point&) const = default;
};

struct Rectangle {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    bool empty() const { return !(width > 0 && height > 0); }
    bool contains(Point point) const { return point.x >= x && point.y >= y && point.x < right() && point.y < bottom(); }
    // Touching edges do not overlap.
    bool intersects(const Rectangle& other) const {
        return x < other.right() && other.x < right() && y < other.bottom() && other.y < bottom();
    }
    Rectangle intersection(const Rectangle& other) const;
    // The smallest rectangle around both; an empty one adds nothing.
    Rectangle united(const Rectangle& other) const;
    bool operator==(const Rectangle&) const = default;
};

// x' = a x + c y + tx, y' = b x + d y + ty
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point operator*(Point point) const { return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty}; }
    // Composes the two: `inner` is applied first.
    Matrix operator*(const Matrix& inner) const;
    // Returns the bounding box of the transformed rectangle.
    Rectangle operator*(const Rectangle& rectangle) const;
    // For a singular matrix, returns one that maps everything to the origin.
    Matrix inverse() const;
    bool operator==(const Matrix&) const = default;
};

// Halves round upward, also below zero.
inline double roundHalfUp(double value) {
    return std::floor(value + 0.5);
}
