/*
 * Caches rasterised glyphs for drawing texts. A lookup returns a known place, or draws the glyph,
 * gives it an edge if asked and copies it to the last page. A page fills in rows from top to
 * bottom. When the last page allowed is full, pages and places are given up together and the epoch
 * changes, which tells holders of places to ask again.
 */
#include "runtime/text/GlyphPages.h"

#include <algorithm>

#include "runtime/text/Font.h"

namespace {

// Four and a little fill a texture of the renderer, which leaves a pixel free around each.
constexpr int PAGE_SIZE = 1014;
// The first page is lower, so that the program starts quickly.
constexpr int FIRST_HEIGHT = 254;
// When all pages are full, the cache is emptied.
constexpr std::size_t MOST_PAGES = 6;

// The darkest pixel within reach, along one direction: `before` pixels toward the beginning, `after` toward the end.
void spread(std::uint8_t* pixels, int count, std::ptrdiff_t stride, int before, int after) {
    // Reads from a copy, as results written in place would spread on from pixel to pixel.
    std::vector<std::uint8_t> old(static_cast<std::size_t>(count));
    for (int i = 0; i < count; ++i)
        old[std::size_t(i)] = pixels[i * stride];
    // Result i is the maximum of old[i - after] to old[i + before], cut at both ends. With five
    // pixels, ink only at 2, before 1 and after 2, the ink then covers 1 to 4.
    for (int i = 0; i < count; ++i)
        pixels[i * stride] =
            *std::max_element(old.begin() + std::max(0, i - after), old.begin() + std::min(count, i + before + 1));
}

GlyphImage edged(const GlyphImage& glyph, GlyphPages::Edge edge) {
    // A glyph of 10 by 12 with 1 around and 3 below becomes 12 by 16; left and top move by 1, so
    // the glyph itself stays in position.
    GlyphImage image{glyph.left - edge.around,
                     glyph.top - edge.around,
                     glyph.width + 2 * edge.around,
                     glyph.height + edge.around + edge.below,
                     {}};
    image.opacity.resize(std::size_t(image.width) * std::size_t(image.height));
    for (int row = 0; row < glyph.height; ++row)
        std::copy_n(glyph.opacity.begin() + row * glyph.width, glyph.width,
                    image.opacity.begin() + (row + edge.around) * image.width + edge.around);
    for (int row = 0; row < image.height; ++row)
        spread(&image.opacity[std::size_t(row * image.width)], image.width, 1, edge.around, edge.around);
    for (int column = 0; column < image.width; ++column)
        spread(&image.opacity[std::size_t(column)], image.height, image.width, edge.around, edge.below);
    // Only full opacity is cut out. Half-covered rim pixels keep the edge beneath them, so no gap
    // opens between the two.
    if (edge.hollow)
        for (int row = 0; row < glyph.height; ++row)
            for (int column = 0; column < glyph.width; ++column)
                if (glyph.opacity[std::size_t(row * glyph.width + column)] == 255)
                    image.opacity[std::size_t((row + edge.around) * image.width + column + edge.around)] = 0;
    return image;
}

}  // namespace

int GlyphPages::nextEpoch() {
    static int last = 0;
    return ++last;
}

const GlyphPages::Place& GlyphPages::find(int font, std::uint32_t glyph, int pixels, Edge edge) {
    static_assert(Font::MOST_FONTS <= 128 && Font::MOST_PIXELS < 1024);
    // The glyph takes the top 32 bits, then 10 go to pixels, 7 to each reach, 1 to hollow and 7 to
    // the font. The assertion above holds font and pixels to their widths.
    const std::uint64_t key = std::uint64_t(glyph) << 32 | std::uint64_t(pixels) << 22 |
                              std::uint64_t(edge.around & 127) << 15 | std::uint64_t(edge.below & 127) << 8 |
                              std::uint64_t(edge.hollow) << 7 | std::uint64_t(font);
    if (const auto known = _places.find(key); known != _places.end())
        return known->second;
    GlyphImage image = Font::numbered(font).draw(glyph, pixels);
    if (!image.opacity.empty() && edge.below > 0)
        image = edged(image, edge);
    const Place place = add(image);
    // Inserted only after add, which may empty the map. A glyph without a page is remembered too,
    // so it is not drawn again at the next lookup.
    return _places.insert_or_assign(key, place).first->second;
}

GlyphPages::Place GlyphPages::add(const GlyphImage& image) {
    if (image.opacity.empty() || image.width >= PAGE_SIZE || image.height >= PAGE_SIZE)
        return {nullptr, {}, 0, 0};
    if (_x + image.width >= PAGE_SIZE) {
        _y += _rowHeight;
        _x = _rowHeight = 0;
    }
    if (_pages.empty() || _y + image.height >= _pages.back()->height()) {
        if (_pages.size() == MOST_PAGES) {
            _formerPages = std::exchange(_pages, {});
            _places.clear();
            _epoch = nextEpoch();
        }
        bool low = _pages.empty() && image.height < FIRST_HEIGHT;
        _pages.push_back(Picture::glyphPage(PAGE_SIZE, low ? FIRST_HEIGHT : PAGE_SIZE));
        _x = _y = _rowHeight = 0;
    }
    Picture& page = *_pages.back();
    page.writeGlyph(_x, _y, image.width, image.height, image.opacity);
    const Place place{
        &page, {double(_x), double(_y), double(image.width), double(image.height)}, image.left, image.top};
    // A transparent pixel between neighbours, so that smoothing does not mix them.
    _x += image.width + 1;
    _rowHeight = std::max(_rowHeight, image.height + 1);
    return place;
}
