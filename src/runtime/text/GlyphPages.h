// Images of glyphs, each at the sizes at which it was drawn, on pages that all texts share. They live as long as the
// renderer that draws them.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "runtime/display/Picture.h"

struct GlyphImage;

class GlyphPages {
public:
    // How far a dark edge reaches out from a glyph, in pixels of the device. Without one it is the glyph itself.
    struct Edge {
        int around = 0;
        int below = 0;
        // Left out where the glyph itself covers it, so that neither shows through the other when a text is half faded.
        bool hollow = false;
    };
    struct Place {
        Picture* page;  // nothing for a glyph that has no ink
        Rectangle source;
        // From the glyph's beginning on the baseline to the corner, in pixels of the device.
        int left, top;
    };

    // The reference holds until the next call, the place itself as long as the epoch and to the end of the frame.
    const Place& find(int font, std::uint32_t glyph, int pixels, Edge edge);
    // Changes when all places become invalid, and differs between instances.
    int epoch() const { return _epoch; }

private:
    Place add(const GlyphImage& image);

    static int nextEpoch();

    int _epoch = nextEpoch();
    std::vector<Ref<Picture>> _pages;
    // The pages of the previous epoch, which the current frame may still use.
    std::vector<Ref<Picture>> _formerPages;
    std::unordered_map<std::uint64_t, Place> _places;
    // Glyphs stand in rows on the last page.
    int _x = 0, _y = 0, _rowHeight = 0;
};
