/*
 * Reads the text form of motions into one Motion per clip name. parse feeds single lines to a
 * MotionReader, which remembers the open clip, the columns of the current table and whether its
 * first row is still to come, so a line means something only after those before it. Parts have to
 * be declared before a table names them, and a table before its rows. Faults travel as a Fault up
 * to parse, which adds source and line number.
 */
#include "tools/packer/Motion.h"

#include <fmt/format.h>

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {

using Words = std::vector<std::string>;

// Not a std::exception, so the handler for std::logic_error in numbers lets it pass and parse can
// tell it from other errors.
struct Fault {
    std::string text;
};

// Empty words are dropped, so columns may be lined up with several spaces, and no word that comes
// out is empty.
Words split(const std::string& text, char separator) {
    Words words;
    std::istringstream stream(text);
    for (std::string word; std::getline(stream, word, separator);)
        if (!word.empty())
            words.push_back(word);
    return words;
}

std::vector<int> numbers(const std::string& text, std::size_t least, std::size_t most) {
    std::vector<int> values;
    for (const std::string& word : split(text, ','))
        try {
            std::size_t used = 0;
            values.push_back(std::stoi(word, &used));
            // std::stoi stops at the first strange character, so "3x" would pass as 3 without
            // this. Text without a number, or one too large, throws a std::logic_error instead.
            if (used != word.size())
                throw Fault{fmt::format("\"{}\" is no number", word)};
        } catch (const std::logic_error&) {
            throw Fault{fmt::format("\"{}\" is no number", word)};
        }
    if (values.size() < least || values.size() > most)
        throw Fault{fmt::format("\"{}\" has too many or too few numbers", text)};
    return values;
}

class MotionReader {
public:
    std::map<std::string, Motion> clips;

    void line(const std::string& text) {
        Words words = split(text, ' ');
        if (words.empty() || words[0][0] == '#')
            return;
        // A name seen before opens the same clip again. The pointer stays good while others are
        // added, as a map does not move its entries. A part or label line with the wrong number of
        // words falls through to row and is judged as one.
        if (words[0] == "clip" && words.size() == 2)
            _clip = &clips[words[1]];
        else if (!_clip)
            throw Fault{"it begins without a clip"};
        else if (words[0] == "part" && (words.size() == 3 || words.size() == 4))
            part(words);
        else if (words[0] == "label" && words.size() == 4)
            label(words);
        else if (words[0] == "frame")
            table(words);
        else
            row(words);
    }

private:
    void part(const Words& words) {
        // The columns point into parts, which may move when it grows, so after a new part a new
        // frame line is needed.
        _columns.clear();
        std::vector<int> rest = numbers(words[2], 2, 2);
        _clip->parts.push_back({words[1], {double(rest[0]), double(rest[1])}, words.size() > 3 ? words[3] : ""});
    }

    void label(const Words& words) {
        _clip->labels.push_back({words[1], numbers(words[2], 1, 1)[0]});
        // "label walk 5 12" sets a label at frame 5 and makes the clip at least 12 frames long.
        _clip->frames = std::max(_clip->frames, numbers(words[3], 1, 1)[0]);
    }

    void table(const Words& words) {
        _columns.clear();
        for (std::size_t i = 1; i < words.size(); ++i) {
            auto named = std::find_if(_clip->parts.begin(), _clip->parts.end(),
                                      [&](const Motion::Part& known) { return known.name == words[i]; });
            if (named == _clip->parts.end())
                throw Fault{fmt::format("there is no part \"{}\"", words[i])};
            _columns.push_back(&*named);
        }
        _firstRow = true;
    }

    void row(const Words& words) {
        if (words.size() != _columns.size() + 1)
            throw Fault{fmt::format("the row has {} cells instead of {}", words.size() - 1, _columns.size())};
        const int frame = numbers(words[0], 1, 1)[0];
        // A new table starts from rest: its first row gives every part of the clip a plain key,
        // also those without a column. A "." there means at rest, and in later rows that the last
        // key goes on.
        if (std::exchange(_firstRow, false))
            for (Motion::Part& part : _clip->parts)
                keyAt(part, frame) = {.frame = frame};
        for (std::size_t i = 0; i < _columns.size(); ++i)
            if (words[i + 1] != ".")
                keyAt(*_columns[i], frame) = cell(words[i + 1], frame);
    }

    // Keeps the keys of a part in rising order with one per frame. The same frame gives back its
    // existing key; a new key still has frame 1, so callers must assign it whole. There is always
    // a last key, since a part starts with one.
    static Motion::Key& keyAt(Motion::Part& part, int frame) {
        if (part.keys.back().frame > frame)
            throw Fault{"the rows are not in order"};
        if (part.keys.back().frame < frame)
            part.keys.push_back({});
        return part.keys.back();
    }

    static Motion::Key cell(const std::string& text, int frame) {
        // Only a lone - hides the part; "-3,4" goes on to the numbers.
        if (text == "-")
            return {.frame = frame, .shown = false};
        if (std::isalpha(static_cast<unsigned char>(text[0])))
            return {.frame = frame, .picture = text};
        std::vector<int> values = numbers(text, 2, 3);
        // The turn may be left out and becomes 0: "3,-2" gives x = 3, y = -2, turn = 0.
        values.resize(3);
        return {frame, values[0], values[1], values[2]};
    }

    Motion* _clip = nullptr;
    std::vector<Motion::Part*> _columns;
    bool _firstRow = false;
};

}  // namespace

std::map<std::string, Motion> Motion::parse(std::string_view text, const std::string& source) {
    MotionReader reader;
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line);)
        try {
            // Counted before reading, with blank lines and remarks, so the number matches the one
            // in an editor.
            ++number;
            reader.line(line);
        } catch (const Fault& fault) {
            throw std::runtime_error(fmt::format("{}, line {}: {}", source, number, fault.text));
        }
    return reader.clips;
}
