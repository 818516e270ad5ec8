// Puts pictures drawn as text together as one clip file.
#pragma once

#include <map>
#include <tuple>

#include "runtime/layout/ArtText.h"
#include "runtime/layout/ClipArt.h"

class ClipMaker {
public:
    explicit ClipMaker(const Palette& palette) : _palette(palette) {}

    // A shadow on the ground is a see-through shape, whatever its keys.
    enum Look { SOLID, SHADOW };
    // One frame of a picture, its pivot on a point. Where there is nothing to see, the key is not shown.
    ClipArt::Key key(const ArtText& art, int frame, Look look = SOLID, Point at = {});

    // Adds a clip and gives its number, for the slots of later ones.
    int add(ClipArt::Clip clip);
    // A picture as a clip: its animations, or its frames, each as a child of that name. What a lamp throws onto the
    // ground is a child "light".
    int add(const ArtText& art, bool shadow);
    // A picture as a clip that shows its animations, or its frames one by one.
    ClipArt::Clip flipBook(const ArtText& art);

    const ClipArt& art() const { return _art; }

private:
    ClipArt::Clip variants(const ArtText& art);
    ClipArt::Slot shadowUnder(const ArtText& art);
    ClipArt::Slot lightAround(const ArtText& art);

    ClipArt::Key show(const Pixels& pixels, Point pivot);
    std::uint8_t color(const std::uint8_t* pixel);

    const Palette& _palette;
    ClipArt _art;
    std::map<std::tuple<int, double, double, std::vector<std::uint8_t>>, std::size_t> _known;
};
