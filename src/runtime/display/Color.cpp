/*
 * Combines colour changes as if each matrix had a fourth row of 0, 0, 0, 1, so a chain of them
 * becomes a single one.
 */
#include "runtime/display/Color.h"

ColorMatrix ColorMatrix::operator*(const ColorMatrix& inner) const {
    ColorMatrix result;
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 4; ++column) {
            // The inner offset is weighted too: adding 10 and then doubling gives an offset of 20.
            float sum = column == 3 ? rows[row][3] : 0;
            for (int k = 0; k < 3; ++k)
                sum += rows[row][k] * inner.rows[k][column];
            result.rows[row][column] = sum;
        }
    return result;
}

bool ColorMatrix::diagonal() const {
    return rows[0][1] == 0 && rows[0][2] == 0 && rows[1][0] == 0 && rows[1][2] == 0 && rows[2][0] == 0 &&
           rows[2][1] == 0;
}

ColorMatrix ColorMatrix::scaled(float red, float green, float blue) {
    ColorMatrix result;
    result.rows[0][0] = red;
    result.rows[1][1] = green;
    result.rows[2][2] = blue;
    return result;
}
