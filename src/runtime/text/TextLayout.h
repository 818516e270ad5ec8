// Where the glyphs of a text stand: broken into lines and measured, in logical pixels, whatever the device.
#pragma once

#include <span>

#include "runtime/text/Font.h"
#include "runtime/text/Markup.h"

class TextLayout {
public:
    struct Glyph : Font::Glyph {
        int font;
        double size;
        std::size_t run;  // of the text
        int level;        // an odd one runs from right to left
        double x;         // from the beginning of its line

        bool rightToLeft() const { return level % 2 != 0; }
    };
    struct Line {
        std::size_t begin, end;  // its characters, the break at its end included
        std::size_t firstGlyph, lastGlyph;
        double top, baseline, height, width;
    };

    // Runs without a size of their own take `size`. A `width` of 0 means no wrapping.
    TextLayout(StyledText text, double size, double width);

    const StyledText& text() const { return _text; }
    // At least one.
    const std::vector<Line>& lines() const { return _lines; }
    std::span<const Glyph> glyphs(const Line& line) const;
    double width() const;
    double height() const { return _lines.back().top + _lines.back().height; }

    // Between characters and places, for the caret. A character's place is the edge at which it begins.
    std::size_t lineOf(std::size_t index) const;
    std::size_t lineAt(double y) const;
    double xOf(const Line& line, std::size_t index) const;
    std::size_t indexAt(const Line& line, double x) const;

    // Capitals stand in the middle of a line.
    static double lineHeight(double size) { return roundHalfUp(size * 1.25); }
    static double ascent(double size) { return roundHalfUp(size); }

private:
    void shape();
    void shapePart(std::size_t begin, std::size_t end, std::size_t run, int font, int level);
    double sizeOf(std::size_t run) const;
    void breakLines(double width);
    std::size_t lineEnd(std::size_t first, double width, const std::vector<char>& breaks) const;
    std::vector<std::size_t> seen(std::size_t firstGlyph, std::size_t lastGlyph);
    void addLine(std::size_t firstGlyph, std::size_t lastGlyph);

    const StyledText _text;
    const double _size;
    std::vector<Glyph> _glyphs;
    std::vector<Line> _lines;
};
