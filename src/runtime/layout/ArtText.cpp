/*
 * Parses palettes and text pictures, and turns one frame of a picture into bytes of red, green,
 * blue and alpha. Both parsers pull their lines from Lines, which counts them so that fail() can
 * name the place. A picture's header comes first, each line going to the reader found by its first
 * word, and all readers fill the same ArtText. The rows come second, since the header decides
 * their number and width. Keys meet the palette only in pixels(), so an unknown one is reported
 * there and not while parsing.
 */
#include "runtime/layout/ArtText.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <map>
#include <stdexcept>

namespace {

using Words = std::vector<std::string_view>;

// Takes a text line by line and knows where it stands, for messages.
class Lines {
public:
    // The text and the source must outlive this object, which keeps a view of the one and a
    // reference to the other.
    Lines(std::string_view text, const std::string& source) : _rest(text), _source(source) {}

    bool next(std::string_view& line) {
        if (_rest.empty())
            return false;
        std::size_t end = std::min(_rest.find('\n'), _rest.size());
        line = _rest.substr(0, end);
        // The clamp covers a last line without a newline. A newline at the very end starts no
        // further line, so a file may end with one and have no empty row.
        _rest.remove_prefix(std::min(end + 1, _rest.size()));
        // With the carriage return left on, a row would have one key too many and the blank line
        // after the header would not be empty.
        if (line.ends_with('\r'))
            line.remove_suffix(1);
        ++_number;
        return true;
    }

    [[noreturn]] void fail(const std::string& fault) const {
        throw std::runtime_error(fmt::format("{}, line {}: {}", _source, _number, fault));
    }

private:
    std::string_view _rest;
    const std::string& _source;
    int _number = 0;
};

// Several separators in a row count as one, and the words are views into the line, not copies.
Words split(std::string_view line, char separator) {
    Words words;
    while (!line.empty()) {
        std::size_t end = std::min(line.find(separator), line.size());
        if (end > 0)
            words.push_back(line.substr(0, end));
        line.remove_prefix(std::min(end + 1, line.size()));
    }
    return words;
}

// The whole word must be a number from -2048 to 2048, so "12x", "+5" and "3000" give nothing. The
// bound also keeps sums such as left plus right far from overflow.
std::optional<int> toNumber(std::string_view word) {
    int number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size() || number > ArtText::MAX_SIZE ||
        number < -ArtText::MAX_SIZE)
        return {};
    return number;
}

std::vector<int> numbers(const Words& words, const Lines& lines) {
    std::vector<int> result;
    for (std::string_view word : words) {
        std::optional<int> number = toNumber(word);
        if (!number)
            lines.fail(fmt::format("\"{}\" is no usable number", word));
        result.push_back(*number);
    }
    return result;
}

std::vector<int> numbers(const Words& words, std::size_t count, const Lines& lines) {
    if (words.size() != count)
        lines.fail(fmt::format("{} numbers expected", count));
    return numbers(words, lines);
}

std::vector<std::string> strings(const Words& words) {
    return {words.begin(), words.end()};
}

void readSize(ArtText& art, const Words& words, const Lines& lines) {
    std::vector<int> size = numbers(words, 2, lines);
    // A width of 0 must not get through, since readHeader() takes it to mean that no size was
    // given.
    if (size[0] < 1 || size[1] < 1)
        lines.fail("a picture needs a width and a height");
    art.width = size[0];
    art.height = size[1];
}

void readScale(ArtText& art, const Words& words, const Lines& lines) {
    art.scale = numbers(words, 1, lines)[0];
    if (art.scale < 1)
        lines.fail("the scale begins at 1");
}

void readSlice(ArtText& art, const Words& words, const Lines& lines) {
    std::vector<int> margins = numbers(words, 4, lines);
    if (std::ranges::min(margins) < 0)
        lines.fail("a margin is below 0");
    art.slice = {margins[0], margins[1], margins[2], margins[3]};
}

void readPivot(ArtText& art, const Words& words, const Lines& lines) {
    std::vector<int> point = numbers(words, 2, lines);
    art.pivot = {double(point[0]), double(point[1])};
}

void readAt(ArtText& art, const Words& words, const Lines& lines) {
    std::vector<int> values = numbers(words, lines);
    if (values.empty() || values.size() % 2)
        lines.fail("pairs of numbers expected");
    // Adds to what earlier lines gave. The values 3 4 5 6 become the points (3, 4) and (5, 6).
    for (std::size_t i = 0; i < values.size(); i += 2)
        art.at.push_back({double(values[i]), double(values[i + 1])});
}

void readBox(ArtText& art, const Words& words, const Lines& lines) {
    std::vector<int> box = numbers(words, 4, lines);
    art.box = Rectangle{double(box[0]), double(box[1]), double(box[2]), double(box[3])};
}

void readLight(ArtText& art, const Words& words, const Lines& lines) {
    art.light = numbers(words, 1, lines)[0];
    if (art.light < 1 || art.light > ArtText::MAX_SIZE / 2)
        lines.fail("no lamp shines as far as that");
}

// A step is `frame:ticks`, perhaps with `:dx:dy`. It comes after the frames have been named.
ArtText::Step readStep(const ArtText& art, std::string_view word, const Lines& lines) {
    Words fields = split(word, ':');
    if (fields.size() < 2 || fields.size() > 4)
        lines.fail(fmt::format("\"{}\" is no step", word));
    int frame = art.frameNamed(fields[0]);
    if (frame == 0)
        lines.fail(fmt::format("there is no frame \"{}\"", fields[0]));
    std::vector<int> values = numbers({fields.begin() + 1, fields.end()}, lines);
    if (values[0] < 1)
        lines.fail("a step takes at least one tick");
    // Offsets left out become 0: "2:5" shows frame 2 for 5 ticks unmoved, and "2:5:1" moves it by
    // a dx of 1.
    values.resize(3);
    return {frame, values[0], values[1], values[2]};
}

bool isStep(std::string_view word) {
    return word.find(':') != std::string_view::npos;
}

void readPlay(ArtText& art, const Words& words, const Lines& lines) {
    // A label must come first, so that each step belongs to one, and a step last, so that no label
    // is left with an empty run.
    if (words.size() < 2 || isStep(words.front()) || !isStep(words.back()))
        lines.fail("a label and its steps expected");
    std::size_t firstLabel = art.labels.size();
    for (std::string_view word : words)
        if (isStep(word))
            art.steps.push_back(readStep(art, word, lines));
        else
            art.labels.push_back({std::string(word), int(art.steps.size()), 0});
    // All labels of this line end at its last step. If it is the first such line, "walk 1:3 turn
    // 2:3" gives walk the steps 0 to 1 and turn step 1 alone.
    for (std::size_t i = firstLabel; i < art.labels.size(); ++i)
        art.labels[i].last = int(art.steps.size()) - 1;
}

using Reader = void (*)(ArtText& art, const Words& words, const Lines& lines);

// A later line of "part", "hides" or "frames" replaces the earlier one, while "at" and "play" add
// to it.
const std::map<std::string_view, Reader> READERS{
    {"size", readSize},
    {"scale", readScale},
    {"slice", readSlice},
    {"pivot", readPivot},
    {"at", readAt},
    {"box", readBox},
    {"light", readLight},
    {"part", [](ArtText& art, const Words& words, const Lines&) { art.parts = strings(words); }},
    {"hides", [](ArtText& art, const Words& words, const Lines&) { art.hides = strings(words); }},
    {"frames", [](ArtText& art, const Words& words, const Lines&) { art.frames = strings(words); }},
    {"play", readPlay},
};

void readHeader(ArtText& art, Lines& lines) {
    std::string_view line;
    // The blank line is consumed here, so readRows() begins with the first row.
    while (lines.next(line) && !line.empty()) {
        if (line[0] == '#')
            continue;
        Words words = split(line, ' ');
        // A line of nothing but spaces has no words; it fails as unknown instead of ending the
        // header.
        auto reader = words.empty() ? READERS.end() : READERS.find(words[0]);
        if (reader == READERS.end())
            lines.fail(fmt::format("\"{}\" is unknown here", line));
        words.erase(words.begin());
        reader->second(art, words, lines);
    }
    if (art.width == 0)
        lines.fail("the header gives no size");
    // Checked after all lines, so that size and slice may come in either order. At a width of 16,
    // side margins of 8 and 8 fail, while 8 and 7 leave one column.
    if (art.slice &&
        (art.slice->left + art.slice->right >= art.width || art.slice->top + art.slice->bottom >= art.height))
        lines.fail("the margins leave no middle to repeat");
}

void readRows(ArtText& art, Lines& lines) {
    // Three frames of height 16 need exactly 48 rows.
    std::size_t count = std::size_t(art.frameCount()) * art.height;
    std::string_view line;
    while (lines.next(line)) {
        if (art.rows.size() == count)
            lines.fail("there are more rows than the header says");
        if (int(line.size()) != art.width)
            lines.fail(fmt::format("the row has {} keys instead of {}", line.size(), art.width));
        art.rows.emplace_back(line);
    }
    if (art.rows.size() < count)
        lines.fail(fmt::format("there are {} rows instead of {}", art.rows.size(), count));
}

std::optional<Color> toColor(std::string_view digits) {
    Color color = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), color, 16);
    // Exactly six hexadecimal digits and nothing after them: "FF8000" passes, "F80" does not.
    if (digits.size() != 6 || error != std::errc() || end != digits.data() + digits.size())
        return {};
    return color;
}

}  // namespace

Palette Palette::parse(std::string_view text, const std::string& source) {
    Palette palette;
    Lines lines(text, source);
    std::string_view line;
    while (lines.next(line)) {
        if (line.empty() || line[0] == '#')
            continue;
        Words words = split(line, ' ');
        std::optional<Color> color = words.size() == 3 && words[0].size() == 1 ? toColor(words[2]) : std::nullopt;
        if (!color)
            lines.fail("a key, a name and a colour expected");
        // The cast keeps keys above 127 from becoming negative indices where char is signed.
        std::optional<Color>& place = palette._colors[static_cast<unsigned char>(words[0][0])];
        // The transparent key is refused because pixels() never looks it up, so a colour for it
        // would have no effect.
        if (place || words[0][0] == ArtText::TRANSPARENT)
            lines.fail(fmt::format("the key {} is taken", words[0]));
        place = color;
    }
    return palette;
}

ArtText ArtText::parse(std::string_view text, const std::string& source) {
    ArtText art;
    art.source = source;
    Lines lines(text, source);
    readHeader(art, lines);
    readRows(art, lines);
    return art;
}

int ArtText::frameNamed(std::string_view name) const {
    auto found = std::find(frames.begin(), frames.end(), name);
    if (found != frames.end())
        return int(found - frames.begin()) + 1;
    // Reached only when no name matches, so names win: if the first frame is called "2", that word
    // means frame 1. A word that is no number becomes 0, the answer for no frame.
    int number = toNumber(name).value_or(0);
    return number >= 1 && number <= frameCount() ? number : 0;
}

Pixels ArtText::pixels(int frame, const Palette& palette) const {
    Pixels pixels{width, height, {}};
    pixels.bytes.reserve(std::size_t(width) * height * 4);
    for (int y = 0; y < height; ++y)
        for (char key : rows[(frame - 1) * height + y]) {
            std::optional<Color> color = key == TRANSPARENT ? 0 : palette[key];
            if (!color)
                throw std::runtime_error(fmt::format("{}: the palette has no key {}", source, key));
            // A transparent pixel is black with an alpha of 0; all others are fully opaque.
            for (int part : {redOf(*color), greenOf(*color), blueOf(*color), key == TRANSPARENT ? 0 : 255})
                pixels.bytes.push_back(std::uint8_t(part));
        }
    return pixels;
}
