#include "ui/dungeon/DungeonFog.h"

#include "ui/dungeon/DungeonSizes.h"

namespace {

// The fog is a coarse picture of so many cells each way; the bands along its sides are FOG_BAND cells wide.
constexpr int FOG_CELLS = 35, FOG_BAND = 3;
// The faces of walls reach this far above their room, and the fog lies as much higher.
constexpr double FOG_LIFT = 20;

Pixels fogPixels(Color color, const DungeonFog::Alphas& alphas) {
    Pixels pixels{FOG_CELLS, FOG_CELLS, {}};
    for (int y = 0; y < FOG_CELLS; ++y)
        for (int x = 0; x < FOG_CELLS; ++x) {
            const int distances[] = {x, FOG_CELLS - 1 - x, y, FOG_CELLS - 1 - y};
            double alpha = alphas[0];
            for (int side = 0; side < 4; ++side)
                if (distances[side] < FOG_BAND)
                    alpha = std::min(alpha, alphas[1 + side]);
            pixels.bytes.insert(pixels.bytes.end(), {std::uint8_t(redOf(color)), std::uint8_t(greenOf(color)),
                                                     std::uint8_t(blueOf(color)), std::uint8_t(255 * alpha)});
        }
    return pixels;
}

}  // namespace

void DungeonFog::setAlphas(const Alphas& alphas) {
    if (std::exchange(_alphas, alphas) == alphas)
        return;
    constexpr double SIZE = DungeonSizes::NODE_SIZE, HALF = SIZE / 2;
    clear();
    fillPicture(Picture::fromPixels(fogPixels(_fogColor, alphas)), {-HALF, -HALF - FOG_LIFT}, SIZE / FOG_CELLS);
    if (_lowest)
        fillRectangle({-HALF, HALF - FOG_LIFT, SIZE, FOG_LIFT}, _fogColor, alphas[0]);
}
