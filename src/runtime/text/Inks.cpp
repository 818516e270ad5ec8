/*
 * Keeps one table for the whole program; a colour without an entry stays as it is.
 */
#include "runtime/text/Inks.h"

namespace {

std::map<Color, Color> inkTable;

}  // namespace

void setInks(std::map<Color, Color> inks) {
    inkTable = std::move(inks);
}

Color inkOf(Color color) {
    const auto found = inkTable.find(color);
    return found == inkTable.end() ? color : found->second;
}
