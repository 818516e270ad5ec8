/*
 * Does the plane arithmetic behind placement, hit testing and bounds: overlaps, unions and affine
 * transforms. Each function works only on the values it is given and returns a new one, so order
 * of calls does not matter. Degenerate input gives an all-zero result instead of an error.
 */
#include "runtime/display/Geometry.h"

#include <algorithm>

Rectangle Rectangle::intersection(const Rectangle& other) const {
    double left = std::max(x, other.x), top = std::max(y, other.y);
    double width = std::min(right(), other.right()) - left, height = std::min(bottom(), other.bottom()) - top;
    return width > 0 && height > 0 ? Rectangle{left, top, width, height} : Rectangle{};
}

Rectangle Rectangle::united(const Rectangle& other) const {
    // Empty operands are set aside first, or their position would still stretch the result: an
    // empty one at 0, 0 joined with {50, 50, 10, 10} would become 60 by 60.
    if (other.empty())
        return *this;
    if (empty())
        return other;
    double left = std::min(x, other.x), top = std::min(y, other.y);
    return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
}

Matrix Matrix::operator*(const Matrix& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
}

Rectangle Matrix::operator*(const Rectangle& r) const {
    // Without turn or skew the sides stay parallel to the axes. A negative scale flips them: a =
    // -1 on x 10, width 5 gives width -5, so left is -10 - 5 = -15 and the width 5.
    if (b == 0 && c == 0) {
        double width = a * r.width, height = d * r.height;
        return {a * r.x + tx + std::min(width, 0.0), d * r.y + ty + std::min(height, 0.0), std::abs(width),
                std::abs(height)};
    }
    Point corners[] = {*this * Point{r.x, r.y}, *this * Point{r.right(), r.y}, *this * Point{r.x, r.bottom()},
                       *this * Point{r.right(), r.bottom()}};
    auto [left, rightmost] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    auto [top, lowest] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, top, rightmost - left, lowest - top};
}

Matrix Matrix::inverse() const {
    double determinant = a * d - b * c;
    if (determinant == 0)
        return {0, 0, 0, 0, 0, 0};
    // The translation stays 0 at first, so that the next product gives the plain image of tx, ty,
    // which is then negated. Scale 2 with tx 10 gives a = 0.5 and tx = -5, which takes 10 back to
    // 0.
    Matrix result{d / determinant, -b / determinant, -c / determinant, a / determinant, 0, 0};
    Point origin = result * Point{tx, ty};
    result.tx = -origin.x;
    result.ty = -origin.y;
    return result;
}
