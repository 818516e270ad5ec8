// The fonts of the game. Two files act as one: Latin letters come from the first, Chinese and what it lacks from the
// second, and what neither has from the fonts of the system. Each is scaled so that all look equally tall.
#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "runtime/display/Geometry.h"

// Opacity, one byte a pixel. Left and top lead from the point on the baseline where the glyph begins to its corner.
struct GlyphImage {
    int left = 0, top = 0, width = 0, height = 0;
    std::vector<std::uint8_t> opacity;
};

class Font {
public:
    struct Source {
        std::vector<std::filesystem::path> files;  // the first that exists
        double relativeSize;
        double boldness;  // by how much the strokes grow, as a share of the size
        int gap;          // what keeps letters apart at least, where the font sets some too close; 0 is no such limit
        int face = 0;     // within a file of several
    };
    struct Metrics {
        int advance;
        Rectangle ink;  // from the beginning on the baseline
    };
    // The glyph of characters that are not drawn, such as a line break.
    static constexpr std::uint32_t NO_GLYPH = ~0u;
    struct Glyph {
        std::uint32_t id;
        std::size_t index;  // of its first character
        double advance;
        Point offset;
    };

    // A file that is missing or broken gives one line in the log, and a font without characters.
    explicit Font(Source source);
    ~Font();

    bool has(char32_t character) const;
    // Whether it can put a mark on a letter.
    bool joins(char32_t letter, char32_t mark) const;
    static constexpr int MOST_PIXELS = 700;
    // The size at which a text of this size is drawn, in whole pixels.
    int pixels(double size) const;

    // Turns a part of a text into glyphs, in the order of its characters. Measures are taken at the logical size, in
    // whole pixels, whatever the device.
    std::vector<Glyph> shape(std::u16string_view text, std::size_t begin, std::size_t length, int pixels,
                             bool rightToLeft = false);
    const Metrics& metrics(std::uint32_t glyph, int pixels);
    GlyphImage draw(std::uint32_t glyph, int pixels) const;

    // Fonts are numbered: 0 and 1 are the game's own, then come those of the system, as they are needed.
    static constexpr int MOST_FONTS = 128;
    static Font& numbered(int number);
    // The number of the font that draws a character.
    static int of(char32_t character);

private:
    struct Face;
    bool load(std::uint32_t glyph, int pixels) const;

    const Source _source;
    std::unique_ptr<Face> _face;
    std::unordered_map<std::uint64_t, Metrics> _metrics;
};
