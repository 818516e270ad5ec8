// The glyph quads of a visible text, cached until the text or its look changes.
#pragma once

#include <vector>

#include "runtime/display/Color.h"
#include "runtime/text/GlyphPages.h"
#include "runtime/text/TextLayout.h"

class Painter;

class TextQuads {
public:
    struct Look {
        int epoch;  // of the pages
        double resolution;
        // Whether the field stands straight and at that scale: its glyphs then fall on whole pixels of the device.
        bool straight;
        bool outlined;
        Color color;
        std::size_t firstLine, lastLine;  // the one after the last
        bool operator==(const Look&) const = default;
    };

    TextQuads(const TextLayout& layout, GlyphPages& pages, const Look& look);

    const Look& look() const { return _look; }
    // Each line begins at a point on its baseline.
    void draw(Painter& painter, const std::vector<Point>& lines) const;

private:
    struct Quad {
        const Picture* page;
        Rectangle source, target;  // seen from where its line begins
        Color color;
        std::size_t line;
    };

    void add(const TextLayout& layout, GlyphPages& pages, bool edges);
    void add(const TextLayout::Glyph& glyph, const GlyphPages::Place& place, Color color, std::size_t line);
    GlyphPages::Edge edgeOf(double size) const;

    const Look _look;
    std::vector<Quad> _quads;
};
