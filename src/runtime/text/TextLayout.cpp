#include "runtime/text/TextLayout.h"

#include <linebreak.h>

#include <algorithm>

namespace {

constexpr double SMALLEST = 1, LARGEST = 100;

char32_t characterAt(std::u16string_view text, std::size_t index) {
    const char32_t unit = text[index];
    const bool pair = (unit & 0xFC00) == 0xD800 && index + 1 < text.size();
    return pair ? 0x10000 + ((unit & 0x3FF) << 10) + (text[index + 1] & 0x3FF) : unit;
}

bool hasChinese(std::u16string_view text) {
    return std::any_of(text.begin(), text.end(), [](char16_t unit) { return unit >= 0x3400 && unit < 0xA000; });
}

// Marks that belong to the character before them, whatever font that has, and the second halves of pairs.
constexpr bool joins(char16_t unit) {
    return (unit >= 0x300 && unit < 0x370) || unit == 0x200D || (unit >= 0xFE00 && unit < 0xFE10) ||
           (unit & 0xFC00) == 0xDC00;
}

// Dashes, quotes and dots that both scripts have, wider in Chinese.
constexpr bool isSharedPunctuation(char16_t unit) {
    return unit == 0xB7 || (unit >= 0x2010 && unit < 0x2027);
}

// The font of each unit.
std::vector<int> fontsOf(std::u16string_view text) {
    std::vector<int> fonts;
    fonts.reserve(text.size());
    while (fonts.size() < text.size()) {
        const std::size_t begin = fonts.size(), end = std::min(text.find('\n', begin), text.size() - 1) + 1;
        const bool chinese = hasChinese(text.substr(begin, end - begin));
        for (std::size_t i = begin; i < end; ++i) {
            if (joins(text[i]) && i > begin)
                fonts.push_back(fonts.back());
            else
                fonts.push_back(chinese && isSharedPunctuation(text[i]) ? 1 : Font::of(characterAt(text, i)));
        }
    }
    return fonts;
}

// For each unit, whether a line may end after it.
std::vector<char> breaksOf(const std::u16string& text) {
    static const bool initialised = (init_linebreak(), true);
    (void)initialised;
    std::vector<char> breaks(text.size());
    set_linebreaks_utf16(reinterpret_cast<const utf16_t*>(text.data()), text.size(), hasChinese(text) ? "zh" : "en",
                         breaks.data());
    return breaks;
}

}  // namespace

TextLayout::TextLayout(StyledText text, double size, double width) : _text(std::move(text)), _size(size) {
    shape();
    breakLines(width);
}

double TextLayout::sizeOf(std::size_t run) const {
    const double size = run < _text.runs.size() ? _text.runs[run].style.size.value_or(_size) : _size;
    return std::clamp(size, SMALLEST, LARGEST);
}

void TextLayout::shape() {
    const std::vector<int> fonts = fontsOf(_text.text);
    _glyphs.reserve(_text.text.size());
    std::size_t begin = 0;
    for (std::size_t run = 0; run < _text.runs.size(); ++run)
        for (const std::size_t end = _text.runs[run].end; begin < end;) {
            std::size_t next = begin + 1;
            while (next < end && fonts[next] == fonts[begin] && _text.text[next] != '\n' && _text.text[begin] != '\n')
                ++next;
            shapePart(begin, next, run, fonts[begin]);
            begin = next;
        }
}

void TextLayout::shapePart(std::size_t begin, std::size_t end, std::size_t run, int font) {
    const double size = sizeOf(run);
    if (_text.text[begin] == '\n') {
        _glyphs.push_back({{Font::NO_GLYPH, begin, 0, {}}, font, size, run, 0});
        return;
    }
    Font& used = Font::numbered(font);
    for (const Font::Glyph& glyph : used.shape(_text.text, begin, end - begin, used.pixels(size)))
        _glyphs.push_back({glyph, font, size, run, 0});
}

void TextLayout::breakLines(double width) {
    const std::vector<char> breaks = width > 0 ? breaksOf(_text.text) : std::vector<char>(_text.text.size());
    std::size_t first = 0;
    do {
        const std::size_t next = lineEnd(first, width, breaks);
        addLine(first, next);
        first = next;
    } while (first < _glyphs.size());
    if (_text.text.ends_with('\n'))
        addLine(first, first);
}

// The number of the glyph that begins the next line.
std::size_t TextLayout::lineEnd(std::size_t first, double width, const std::vector<char>& breaks) const {
    std::size_t opportunity = first;
    double x = 0;
    for (std::size_t i = first; i < _glyphs.size(); ++i) {
        const std::size_t index = _glyphs[i].index;
        if (_text.text[index] == '\n')
            return i + 1;
        const bool beginsCharacter = i > first && _glyphs[i - 1].index != index;
        if (beginsCharacter && breaks[index - 1] == LINEBREAK_ALLOWBREAK)
            opportunity = i;
        x += _glyphs[i].advance;
        // Spaces at the end take no place. A word that is longer than a line is broken anywhere.
        if (width > 0 && x > width && _text.text[index] != ' ' && (opportunity > first || beginsCharacter))
            return opportunity > first ? opportunity : i;
    }
    return _glyphs.size();
}

void TextLayout::addLine(std::size_t firstGlyph, std::size_t lastGlyph) {
    const bool last = lastGlyph == _glyphs.size();
    Line line{_lines.empty() ? 0 : _lines.back().end,
              last ? _text.text.size() : _glyphs[lastGlyph].index,
              firstGlyph,
              lastGlyph,
              _lines.empty() ? 0 : _lines.back().top + _lines.back().height,
              0,
              0,
              0};
    double x = 0, size = 0;
    for (std::size_t i = firstGlyph; i < lastGlyph; ++i) {
        Glyph& glyph = _glyphs[i];
        const char16_t character = _text.text[glyph.index];
        glyph.x = x;
        x += glyph.advance;
        if (character != ' ' || last)
            line.width = x;
        if (character != '\n' || size == 0)
            size = std::max(size, glyph.size);
    }
    if (size == 0)
        size = _glyphs.empty() ? sizeOf(0) : _glyphs.back().size;
    line.baseline = line.top + ascent(size);
    line.height = lineHeight(size);
    _lines.push_back(line);
}

std::span<const TextLayout::Glyph> TextLayout::glyphs(const Line& line) const {
    return std::span(_glyphs).subspan(line.firstGlyph, line.lastGlyph - line.firstGlyph);
}

double TextLayout::width() const {
    return std::max_element(_lines.begin(), _lines.end(),
                            [](const Line& a, const Line& b) { return a.width < b.width; })
        ->width;
}

std::size_t TextLayout::lineOf(std::size_t index) const {
    const auto after = std::upper_bound(_lines.begin() + 1, _lines.end(), index,
                                        [](std::size_t wanted, const Line& line) { return wanted < line.begin; });
    return std::size_t(after - _lines.begin()) - 1;
}

std::size_t TextLayout::lineAt(double y) const {
    const auto below = std::upper_bound(_lines.begin() + 1, _lines.end(), y,
                                        [](double wanted, const Line& line) { return wanted < line.top; });
    return std::size_t(below - _lines.begin()) - 1;
}

double TextLayout::xOf(const Line& line, std::size_t index) const {
    double x = 0;
    for (const Glyph& glyph : glyphs(line)) {
        if (glyph.index >= index)
            return glyph.x;
        x = glyph.x + glyph.advance;
    }
    return x;
}

std::size_t TextLayout::indexAt(const Line& line, double x) const {
    for (const Glyph& glyph : glyphs(line))
        if (x < glyph.x + glyph.advance / 2 || _text.text[glyph.index] == '\n')
            return glyph.index;
    // The place after the last character of a wrapped line is that before the next line's first.
    const bool wrapped = line.end < _text.text.size() && line.end > line.begin;
    return wrapped ? _glyphs[line.lastGlyph - 1].index : line.end;
}
