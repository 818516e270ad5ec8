/*
 * Lays the glyphs of the lines in the look's range out as textured quads once, in the constructor,
 * so that draw() needs no font work. Corners are rounded on the device's pixel grid, then kept in
 * logical pixels relative to the line's start. The quads hold plain pointers to pictures of the
 * glyph pages and must not outlive them.
 */
#include "runtime/text/TextQuads.h"

#include <algorithm>

#include "runtime/render/Painter.h"
#include "runtime/text/Inks.h"

namespace {

constexpr Color EDGE_COLOR = 0x1B1226;

}  // namespace

TextQuads::TextQuads(const TextLayout& layout, GlyphPages& pages, const Look& look) : _look(look) {
    // All edges come before all letters, so that none darkens its neighbour.
    if (look.outlined)
        add(layout, pages, true);
    add(layout, pages, false);
}

void TextQuads::add(const TextLayout& layout, GlyphPages& pages, bool edges) {
    for (std::size_t line = _look.firstLine; line < _look.lastLine; ++line)
        for (const TextLayout::Glyph& glyph : layout.glyphs(layout.lines()[line])) {
            const int pixels = Font::numbered(glyph.font).pixels(glyph.size * _look.resolution);
            const GlyphPages::Place& place =
                pages.find(glyph.font, glyph.id, pixels, edges ? edgeOf(glyph.size) : GlyphPages::Edge());
            const Color color = inkOf(layout.text().runs[glyph.run].style.color.value_or(_look.color));
            // A glyph without a page gets no quad. Lines are counted from the first visible one,
            // so draw() needs a point for each visible line, starting there.
            if (place.page)
                add(glyph, place, edges ? EDGE_COLOR : color, line - _look.firstLine);
        }
}

void TextQuads::add(const TextLayout::Glyph& glyph, const GlyphPages::Place& place, Color color, std::size_t line) {
    const double scale = _look.resolution;
    // At a resolution of 2, x = 10.3 becomes 20.6, rounds to 21, and is stored as 10.5 if `left`
    // is 0.
    const double x = roundHalfUp((glyph.x + glyph.offset.x) * scale) + place.left;
    const double y = roundHalfUp(glyph.offset.y * scale) + place.top;
    const Rectangle target{x / scale, y / scale, place.source.width / scale, place.source.height / scale};
    _quads.push_back({place.page, place.source, target, color, line});
}

GlyphPages::Edge TextQuads::edgeOf(double size) const {
    const auto pixels = [this](int units) { return std::max(1, int(roundHalfUp(units * _look.resolution))); };
    // Size 24 at resolution 1.5 gives 2 and 3 pixels.
    const int around = size < 30 ? 1 : 2;
    return {pixels(around), pixels(around + 1), _look.straight};
}

void TextQuads::draw(Painter& painter, const std::vector<Point>& lines) const {
    for (const Quad& quad : _quads) {
        Rectangle target = quad.target;
        target.x += lines[quad.line].x;
        target.y += lines[quad.line].y;
        painter.drawGlyph(*quad.page, quad.source, target, quad.color);
    }
}
