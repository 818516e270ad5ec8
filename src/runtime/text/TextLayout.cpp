/*
 * Turns a styled text into glyphs and lines, all within the constructor, and then answers
 * questions about places in them. shape() cuts the text into parts of one run, font and direction
 * and collects their glyphs; breakLines() groups these into lines, and addLine() gives each glyph
 * its x. _glyphs is kept in the order of the text, while x follows the order on screen, so the two
 * differ where text runs from right to left. A glyph's `index` leads back to its unit in the text.
 * The queries rely on there being at least one line, which breakLines() ensures.
 */
#include "runtime/text/TextLayout.h"

#include <fribidi/fribidi.h>
#include <linebreak.h>

#include <algorithm>
#include <numeric>

#include "runtime/text/Utf.h"

namespace {

constexpr double SMALLEST = 1, LARGEST = 100;

bool hasChinese(std::u16string_view text) {
    return std::any_of(text.begin(), text.end(), [](char16_t unit) { return unit >= 0x3400 && unit < 0xA000; });
}

// Dashes, quotes and dots that both scripts have, wider in Chinese.
constexpr bool isSharedPunctuation(char16_t unit) {
    return unit == 0xB7 || (unit >= 0x2010 && unit < 0x2027);
}

// The font of each unit. A mark takes its letter along to a font that has both, unless the letter's own has.
std::vector<int> fontsOf(std::u16string_view text) {
    // One entry is added per unit, so the size of `fonts` is also the place reached in the text.
    std::vector<int> fonts;
    fonts.reserve(text.size());
    while (fonts.size() < text.size()) {
        // Each pass takes one line with its line feed: "ab\ncd" gives 0 to 3, then 3 to 5. Without
        // a line feed, find() returns the largest number and the minimum picks the last unit.
        const std::size_t begin = fonts.size(), end = std::min(text.find('\n', begin), text.size() - 1) + 1;
        // Decided line by line, so a Chinese character affects the shared punctuation of its own
        // line and no other.
        const bool chinese = hasChinese(text.substr(begin, end - begin));
        std::size_t letter = begin;
        for (std::size_t i = begin; i < end; ++i) {
            const char32_t character = characterAt(text, i);
            if (i > begin && isSecondHalf(text[i])) {
                fonts.push_back(fonts.back());
            } else if (i > begin && isMark(character)) {
                // The mark starts out with the font before it, and keeps it if neither that font
                // joins the two nor the mark's own has the letter.
                fonts.push_back(fonts.back());
                const char32_t marked = characterAt(text, letter);
                if (Font::numbered(fonts.back()).joins(marked, character))
                    continue;
                // Refills from the letter on, so that earlier marks on the same letter change font
                // with it.
                if (const int font = Font::of(character); Font::numbered(font).has(marked))
                    std::fill(fonts.begin() + std::ptrdiff_t(letter), fonts.end(), font);
            } else {
                letter = i;
                fonts.push_back(chinese && isSharedPunctuation(text[i]) ? 1 : Font::of(character));
            }
        }
    }
    return fonts;
}

// For each unit, whether a line may end after it.
std::vector<char> breaksOf(std::u16string text) {
    static const bool initialised = (init_linebreak(), true);
    (void)initialised;
    // The library ends the program at the letters of flags, and at U+FFFF.
    const auto isFlagLetter = [&](std::size_t i) {
        const char32_t character = characterAt(text, i);
        return character >= 0x1F1E6 && character <= 0x1F1FF;
    };
    // The replacements keep the length, so each break still belongs to the unit of the same
    // number. A flag letter takes two units, hence the write to i + 1; between the letters put
    // there no break is allowed, and a flag stays whole.
    for (std::size_t i = 0; i < text.size(); ++i)
        if (text[i] == 0xFFFF)
            text[i] = 'a';
        else if (isFlagLetter(i))
            text[i] = text[i + 1] = 'a';
    std::vector<char> breaks(text.size());
    set_linebreaks_utf16(reinterpret_cast<const utf16_t*>(text.data()), text.size(), hasChinese(text) ? "zh" : "en",
                         breaks.data());
    return breaks;
}

// The last two tests match the first halves of surrogate pairs. Masking the lowest bit lets 0xD802
// and 0xD803 through, which begin U+10800 to U+10FFF, and likewise 0xD83A and 0xD83B for U+1E800
// to U+1EFFF.
bool isRightToLeft(char16_t unit) {
    return (unit >= 0x590 && unit < 0x900) || unit == 0x200F || (unit >= 0xFB1D && unit < 0xFE00) ||
           (unit >= 0xFE70 && unit < 0xFEFF) || (unit & 0xFFFE) == 0xD802 || (unit & 0xFFFE) == 0xD83A;
}

// The directions of a text whose lines begin at the left: units of an odd level run from right to left, within those of
// the level below. Each run has its own, so that a player's name cannot turn round what stands beside it.
std::vector<FriBidiLevel> levelsOf(const StyledText& styled) {
    const std::u16string_view text = styled.text;
    std::vector<FriBidiLevel> levels(text.size());
    // All levels are 0 here, which means left to right throughout.
    if (std::ranges::none_of(text, isRightToLeft))
        return levels;
    constexpr FriBidiChar IGNORED = 0x200B;
    std::vector<FriBidiChar> characters;
    // A second half gets a filler instead of being left out, so that characters, types and levels
    // share the numbering of the text's units.
    for (std::size_t i = 0; i < text.size(); ++i)
        characters.push_back(isSecondHalf(text[i]) ? IGNORED : characterAt(text, i));
    std::vector<FriBidiCharType> types(text.size());
    fribidi_get_bidi_types(characters.data(), int(text.size()), types.data());
    std::size_t begin = 0;
    for (const StyledText::Run& run : styled.runs)
        for (std::size_t end = begin; begin < run.end; begin = end) {
            // A part ends at the run's end or after a line feed, whichever comes first; `begin`
            // carries on from run to run.
            end = std::min(text.find('\n', begin), run.end - 1) + 1;
            // Set anew for each part, because the library also writes the direction it settled on
            // into it.
            FriBidiParType direction = FRIBIDI_PAR_LTR;
            // 0 means that the memory is full.
            if (!fribidi_get_par_embedding_levels_ex(&types[begin], nullptr, int(end - begin), &direction,
                                                     &levels[begin]))
                throw std::bad_alloc();
        }
    return levels;
}

}  // namespace

// Breaking needs the advances that shaping yields, so shape() comes first. A width of 0 means that
// lines end at line feeds alone.
TextLayout::TextLayout(StyledText text, double size, double width) : _text(std::move(text)), _size(size) {
    shape();
    breakLines(width);
}

// A run's own size goes before the text's. An empty text may have no run, and addLine() still asks
// for run 0.
double TextLayout::sizeOf(std::size_t run) const {
    const double size = run < _text.runs.size() ? _text.runs[run].style.size.value_or(_size) : _size;
    return std::clamp(size, SMALLEST, LARGEST);
}

void TextLayout::shape() {
    const std::vector<int> fonts = fontsOf(_text.text);
    const std::vector<FriBidiLevel> levels = levelsOf(_text);
    _glyphs.reserve(_text.text.size());
    std::size_t begin = 0;
    for (std::size_t run = 0; run < _text.runs.size(); ++run)
        for (const std::size_t end = _text.runs[run].end; begin < end;) {
            std::size_t next = begin + 1;
            // The test of the first unit makes each line feed a part of its own: "ab\ncd" in one
            // run and font gives "ab", "\n" and "cd".
            while (next < end && fonts[next] == fonts[begin] && levels[next] == levels[begin] &&
                   _text.text[next] != '\n' && _text.text[begin] != '\n')
                ++next;
            shapePart(begin, next, run, fonts[begin], levels[begin]);
            begin = next;
        }
}

void TextLayout::shapePart(std::size_t begin, std::size_t end, std::size_t run, int font, int level) {
    const double size = sizeOf(run);
    // A line feed skips the font but still gets a glyph, by whose index lineEnd() and indexAt()
    // find it.
    if (_text.text[begin] == '\n') {
        _glyphs.push_back({{Font::NO_GLYPH, begin, 0, {}}, font, size, run, 0, 0});
        return;
    }
    Font& used = Font::numbered(font);
    for (const Font::Glyph& glyph : used.shape(_text.text, begin, end - begin, used.pixels(size), level % 2))
        _glyphs.push_back({glyph, font, size, run, level, 0});
}

void TextLayout::breakLines(double width) {
    const std::vector<char> breaks = width > 0 ? breaksOf(_text.text) : std::vector<char>(_text.text.size());
    std::size_t first = 0;
    // Runs once even without glyphs, so an empty text has one empty line.
    do {
        const std::size_t next = lineEnd(first, width, breaks);
        addLine(first, next);
        first = next;
    } while (first < _glyphs.size());
    // The line feed belongs to the line it ends, so the caret after it needs another, empty line.
    if (_text.text.ends_with('\n'))
        addLine(first, first);
}

// The number of the glyph that begins the next line.
std::size_t TextLayout::lineEnd(std::size_t first, double width, const std::vector<char>& breaks) const {
    // Equal to `first` as long as no break has been found. With advances of 12 and a width of 50,
    // "ab cd" reaches 60 at "d" and goes back to "c", glyph 3; "abcdef" at a width of 30 has no
    // opportunity and breaks before "c". A line takes at least one glyph, however narrow the box,
    // or breakLines() would not end.
    std::size_t opportunity = first;
    double x = 0;
    for (std::size_t i = first; i < _glyphs.size(); ++i) {
        const std::size_t index = _glyphs[i].index;
        if (_text.text[index] == '\n')
            return i + 1;
        // Glyphs of one character share its index and must not be parted.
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
    // A line begins where the one before ends, so the lines cover the text without gaps, which
    // lineOf() needs.
    Line line{_lines.empty() ? 0 : _lines.back().end,
              last ? _text.text.size() : _glyphs[lastGlyph].index,
              firstGlyph,
              lastGlyph,
              _lines.empty() ? 0 : _lines.back().top + _lines.back().height,
              0,
              0,
              0};
    double x = 0, size = 0;
    // Goes from left to right on screen, since x adds up the advances.
    for (const std::size_t i : seen(firstGlyph, lastGlyph)) {
        Glyph& glyph = _glyphs[i];
        const char16_t character = _text.text[glyph.index];
        glyph.x = x;
        x += glyph.advance;
        // On a wrapped line the width stops at the last visible character: "ab " with advances of
        // 12 is 24 wide. The text's last line counts its spaces too.
        if (character != ' ' || last)
            line.width = x;
        // A line feed comes last in its line, so its size matters only where nothing stands before
        // it.
        if (character != '\n' || size == 0)
            size = std::max(size, glyph.size);
    }
    // A line without glyphs, as after a final line feed, is as high as the last glyph's size asks.
    if (size == 0)
        size = _glyphs.empty() ? sizeOf(0) : _glyphs.back().size;
    line.baseline = line.top + ascent(size);
    line.height = lineHeight(size);
    _lines.push_back(line);
}

// The numbers of a line's glyphs as they stand from left to right.
std::vector<std::size_t> TextLayout::seen(std::size_t firstGlyph, std::size_t lastGlyph) {
    // Spaces at the end stay there, whatever the text before them.
    int highest = 0;
    // Goes backwards; until `text` has counted a visible character, spaces and the line feed drop
    // to level 0. This changes the glyphs for good, so the line must be final by now.
    for (std::size_t i = lastGlyph, text = 0; i-- > firstGlyph;) {
        text += _text.text[_glyphs[i].index] != ' ' && _text.text[_glyphs[i].index] != '\n';
        if (text == 0)
            _glyphs[i].level = 0;
        highest = std::max(highest, _glyphs[i].level);
    }
    std::vector<std::size_t> numbers(lastGlyph - firstGlyph);
    std::iota(numbers.begin(), numbers.end(), firstGlyph);
    // Reverses each stretch of at least this level, from the highest down to 1. Levels 0 1 1 2 2 0
    // turn 0 1 2 3 4 5 into 0 1 2 4 3 5, then into 0 3 4 2 1 5.
    for (; highest > 0; --highest) {
        const auto within = [&](std::size_t i) { return _glyphs[i].level >= highest; };
        for (auto begin = std::ranges::find_if(numbers, within); begin != numbers.end();) {
            const auto end = std::find_if_not(begin, numbers.end(), within);
            std::reverse(begin, end);
            begin = std::find_if(end, numbers.end(), within);
        }
    }
    return numbers;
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
    // A y above the text gives the first line, one below it the last.
    const auto below = std::upper_bound(_lines.begin() + 1, _lines.end(), y,
                                        [](double wanted, const Line& line) { return wanted < line.top; });
    return std::size_t(below - _lines.begin()) - 1;
}

double TextLayout::xOf(const Line& line, std::size_t index) const {
    double x = 0;
    for (const Glyph& glyph : glyphs(line)) {
        const double right = glyph.x + glyph.advance;
        // The place before a character is its left edge, or its right edge if it runs from right
        // to left. An index without a glyph of its own takes the next glyph's edge.
        if (glyph.index >= index)
            return glyph.rightToLeft() ? right : glyph.x;
        // Remembers the far edge of the glyph, for an index after the line's last.
        x = glyph.rightToLeft() ? glyph.x : right;
    }
    return x;
}

std::size_t TextLayout::indexAt(const Line& line, double x) const {
    for (const Glyph& glyph : glyphs(line)) {
        // The halves decide: with glyphs from 0 to 12 and 12 to 24, an x of 14 lies before the
        // second middle, 18, and gives the second glyph. From right to left, a glyph answers for
        // its own right half and as much again to the right. A line feed takes whatever is left
        // over, which keeps the caret in its line.
        const double middle = glyph.x + glyph.advance / 2;
        if (glyph.rightToLeft() ? x >= middle && x < middle + glyph.advance
                                : x < middle || _text.text[glyph.index] == '\n')
            return glyph.index;
    }
    // The place after the last character of a wrapped line is that before the next line's first.
    const bool wrapped = line.end < _text.text.size() && line.end > line.begin;
    // If "ab cd" wraps after the space, the first line ends at 3, which lineOf() counts to the
    // second; the answer is therefore 2, before the space.
    return wrapped ? _glyphs[line.lastGlyph - 1].index : line.end;
}
