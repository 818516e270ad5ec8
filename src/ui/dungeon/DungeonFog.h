// The darkness over a room that is out of sight. Along each side a band is as clear as the room behind it.
#pragma once

#include <array>

#include "runtime/display/Shape.h"

class DungeonFog : public Shape {
public:
    static constexpr double ALPHA_HIDDEN = 1, ALPHA_SEEN = 0.5, ALPHA_VISIBLE = 0;
    // The centre, then the sides: left, right, up, down.
    using Alphas = std::array<double, 5>;

    // The origin is the room's centre. The fog of a `lowest` room, one with no room below, reaches to its very end.
    DungeonFog(Color color, bool lowest) : _fogColor(color), _lowest(lowest) {}

    // Draws it anew if they differ from the last ones.
    void setAlphas(const Alphas& alphas);

private:
    const Color _fogColor;
    const bool _lowest;
    std::optional<Alphas> _alphas;
};
