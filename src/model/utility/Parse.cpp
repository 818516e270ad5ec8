/*
 * Reads numbers, lists, points, rectangles and JSON members out of text without throwing on
 * malformed input. The list and point readers cut the text with split() and pass the pieces to the
 * number readers. parseInteger builds on parseNumber, whose not-a-number result it turns into 0.
 * split() and trim() return views into the caller's text, which must outlive them.
 */
#include "model/utility/Parse.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <limits>
#include <nlohmann/json.hpp>

namespace Util {

namespace {

// Changes ASCII letters alone and keeps the length, so the bytes of other UTF-8 characters and all
// positions stay the same.
char toLowerLetter(char letter) {
    return letter >= 'A' && letter <= 'Z' ? char(letter - 'A' + 'a') : letter;
}

}  // namespace

double parseNumber(std::string_view text) {
    constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();
    text = trim(text);
    if (text.empty())
        return 0;
    // Words such as "inf" are no numbers here.
    if (text.starts_with("+-") || text.find_first_not_of("0123456789.eE+-") != text.npos)
        return NOT_A_NUMBER;
    // std::from_chars takes no leading plus. "+-5" is turned away above, because it would pass as
    // -5 once the plus is gone.
    if (text.front() == '+')
        text.remove_prefix(1);
    double value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Reading must reach the end: "1-2" has only permitted characters but stops after the 1, so it
    // is not-a-number. So is a value beyond the range of a double.
    return error == std::errc() && end == text.data() + text.size() ? value : NOT_A_NUMBER;
}

int parseInteger(std::string_view text) {
    // Most are written plainly.
    int plain = 0;
    const char* textEnd = text.data() + text.size();
    // Spaces, a plus, a fraction or too many digits fail here and take the slower way below, where
    // " 3.9" gives 3.
    if (std::from_chars(text.data(), textEnd, plain) == std::from_chars_result{textEnd, std::errc()})
        return plain;
    const double value = parseNumber(text);
    if (std::isnan(value))
        return 0;
    // What is too large wraps around, as the server's own numbers do.
    return static_cast<int>(static_cast<std::int64_t>(std::fmod(value, 4294967296.0)));
}

bool parseBoolean(std::string_view text, bool standard) {
    return standard ? !isWord(text, "false") && text != "0" : isWord(text, "true") || text == "1";
}

bool isWord(std::string_view text, std::string_view word) {
    return std::ranges::equal(text, word, {}, toLowerLetter);
}

// The position counts from the start of `text`, not from `from`. A `from` behind the end is
// treated as the end.
size_t findWord(std::string_view text, std::string_view word, size_t from) {
    const auto found = std::ranges::search(text.substr(std::min(from, text.size())), word, {}, toLowerLetter);
    return found.empty() && !word.empty() ? text.npos : found.data() - text.data();
}

std::vector<int> getIntVectorFromString(std::string_view text) {
    std::vector<int> numbers;
    // split() gives one empty piece for empty text, which would read as a 0; hence the test. In
    // "3,,12" the middle piece does become 0.
    if (!text.empty())
        std::ranges::transform(split(text, ','), std::back_inserter(numbers), parseInteger);
    return numbers;
}

std::vector<std::string> getStringVectorFromString(std::string_view text) {
    if (text.empty())
        return {};
    auto pieces = split(text, ',');
    return {pieces.begin(), pieces.end()};
}

std::optional<Rectangle> getRectangleFromString(std::string_view text) {
    auto numbers = getIntVectorFromString(text);
    if (numbers.size() < 4)
        return std::nullopt;
    return Rectangle(numbers[0], numbers[1], numbers[2], numbers[3]);
}

Point pointFromString(std::string_view text) {
    auto pieces = split(text, ',');
    // The first piece exists even for empty text, so "" gives (0, 0) and "12" gives (12, 0).
    return Point(parseInteger(pieces[0]), pieces.size() > 1 ? parseInteger(pieces[1]) : 0);
}

Point numberPointFromString(std::string_view text) {
    auto pieces = split(text, ',');
    return Point(parseNumber(pieces[0]), pieces.size() > 1 ? parseNumber(pieces[1]) : 0);
}

std::vector<std::optional<Point>> stringToPoints(std::string_view text) {
    std::vector<std::optional<Point>> points;
    if (text.empty())
        return points;
    for (std::string_view piece : split(text, ',')) {
        auto numbers = split(piece, ':');
        // Pieces behind a second colon are ignored: "1:2:3" gives (1, 2).
        if (numbers.size() < 2)
            points.emplace_back();
        else
            points.emplace_back(Point(parseInteger(numbers[0]), parseInteger(numbers[1])));
    }
    return points;
}

std::string getJsonText(const std::string& json, const char* member) {
    // With exceptions off, malformed text gives a discarded value. find() returns end() on that,
    // as on anything else that is no object.
    const nlohmann::json object = nlohmann::json::parse(json, nullptr, false);
    const auto found = object.find(member);
    return found != object.end() && found->is_string() ? found->get<std::string>() : "";
}

std::string parseMultiLine(std::string_view text) {
    std::string lines;
    for (std::string_view line : split(text, '\n'))
        if (line = trim(line, " \t"); !line.empty())
            lines.append(line).append("\n");
    return lines;
}

std::vector<std::string_view> split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    // "a,,b" gives "a", "" and "b". What is left behind the last separator is added after the
    // loop, even when empty.
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.push_back(text.substr(0, end));
    pieces.push_back(text);
    return pieces;
}

std::string_view trim(std::string_view text, std::string_view characters) {
    size_t first = text.find_first_not_of(characters);
    if (first == text.npos)
        return {};
    return text.substr(first, text.find_last_not_of(characters) - first + 1);
}

}  // namespace Util
