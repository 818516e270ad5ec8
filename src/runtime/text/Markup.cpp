/*
 * Turns the small HTML into characters with runs of style, and escapes plain text for use in it.
 * The parser cuts its input into elements and the text between them: fonts and links change a
 * stack of open styles, while text is decoded, cleaned and appended with the style on top.
 * Entities are decoded after the cutting, so an escaped '<' begins no element. A run stores only
 * its end, so runs must stay in order, without empty ones, up to the end of the text.
 */
#include "runtime/text/Markup.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "runtime/text/Utf.h"

namespace {

// Longer ones are text. It keeps a file full of open marks from being searched over and over.
constexpr std::size_t LONGEST_ELEMENT = 1000;
// No script puts more marks on one character. Thousands would take minutes to place.
constexpr int MOST_MARKS = 8;

struct Entity {
    std::string_view name;
    std::string_view text;
};
constexpr Entity ENTITIES[] = {{"lt", "<"},    {"gt", ">"},   {"amp", "&"},
                               {"quot", "\""}, {"apos", "'"}, {"nbsp", "\u00A0"}};

constexpr bool isLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

constexpr bool isSpace(char c) {
    return c == ' ' || (c >= '\t' && c <= '\r');
}

// Takes the entity without the '&' and the ';'. Empty for an unknown one.
std::optional<std::string> entity(std::string_view name) {
    for (const Entity& known : ENTITIES)
        if (known.name == name)
            return std::string(known.text);
    if (name.size() < 2 || name[0] != '#')
        return {};
    const bool hexadecimal = name[1] == 'x' || name[1] == 'X';
    const char* end = name.data() + name.size();
    unsigned code = 0;
    // For "#x41" the digits begin at 2 and are read as hexadecimal, for "#65" at 1 as decimal;
    // both give 'A'. Leftover characters or a number too large make the entity unknown.
    const auto [read, error] = std::from_chars(name.data() + (hexadecimal ? 2 : 1), end, code, hexadecimal ? 16 : 10);
    if (error != std::errc() || read != end)
        return {};
    return toUtf8(std::u32string(1, char32_t(code)));
}

std::string decoded(std::string_view text) {
    std::string result;
    while (!text.empty()) {
        const std::size_t mark = std::min(text.find('&'), text.size());
        result += text.substr(0, mark);
        text.remove_prefix(mark);
        if (text.empty())
            break;
        // The ';' must be among the 12 characters from the '&' on. Otherwise the '&' is kept and
        // reading goes on behind it. Output is not read again, so an escaped '&' followed by "lt;"
        // stays text.
        const std::size_t end = text.substr(0, 12).find(';');
        const std::optional<std::string> found =
            end == std::string_view::npos ? std::nullopt : entity(text.substr(1, end - 1));
        result += found ? *found : "&";
        text.remove_prefix(found ? end + 1 : 1);
    }
    return result;
}

// The length of the element that begins here, or 0. A '>' within quotes does not end it, unless a quote is left open.
std::size_t elementLength(std::string_view text) {
    text = text.substr(0, LONGEST_ELEMENT);
    const std::size_t name = text.starts_with("</") ? 2 : 1;
    if (name >= text.size() || !isLetter(text[name]))
        return 0;
    char quote = 0;
    for (std::size_t i = name; i < text.size(); ++i) {
        if (quote == 0 && text[i] == '>')
            return i + 1;
        if (text[i] == quote)
            quote = 0;
        else if (quote == 0 && (text[i] == '"' || text[i] == '\''))
            quote = text[i];
    }
    // Reached when no '>' stood outside quotes: the first one anywhere counts then. With none at
    // all, npos + 1 wraps to 0, which means text.
    return text.find('>') + 1;
}

// The value of an attribute of an element, as it is written.
std::optional<std::string_view> attribute(std::string_view element, std::string_view name) {
    // Cuts off the leading characters that fit and returns them. It shortens the parameter itself,
    // so each call goes on where the last one stopped.
    const auto skip = [&element](auto unwanted) {
        const auto end = std::find_if_not(element.begin(), element.end(), unwanted);
        const std::string_view skipped(element.begin(), end);
        element.remove_prefix(skipped.size());
        return skipped;
    };
    skip([](char c) { return !isSpace(c); });
    while (!element.empty()) {
        skip(isSpace);
        const std::string found = toLower(skip([](char c) { return c != '=' && !isSpace(c); }));
        skip([](char c) { return c == '=' || isSpace(c); });
        const char quote = element.empty() ? ' ' : element.front();
        std::string_view value;
        if (quote == '"' || quote == '\'') {
            element.remove_prefix(1);
            value = skip([quote](char c) { return c != quote; });
            element.remove_prefix(std::min<std::size_t>(1, element.size()));
        } else {
            value = skip([](char c) { return !isSpace(c); });
        }
        if (found == name)
            return value;
    }
    return {};
}

// "#FF00" is one hexadecimal number, green. Without digits there is no colour.
std::optional<Color> parseColor(std::string_view text) {
    if (text.starts_with('#'))
        text.remove_prefix(1);
    Color color = 0;
    const char* end = text.data() + text.size();
    const auto [read, error] = std::from_chars(text.data(), end, color, 16);
    if (error != std::errc() || read != end)
        return {};
    // Keeps the low 24 bits: 1FF0000 becomes FF0000.
    return color & 0xFFFFFF;
}

std::optional<double> parseSize(std::string_view text) {
    double size = 0;
    // What follows the number is ignored, so "12px" is 12. Zero and negative numbers give no size,
    // nor does NaN, which a plain size <= 0 would let through.
    if (std::from_chars(text.data(), text.data() + text.size(), size).ec != std::errc() || !(size > 0))
        return {};
    return size;
}

// Good for one parse, since the result is moved out at the end. Each open element holds its
// complete style, including what it took from the one around it, so the top of the stack suffices.
class HtmlParser {
public:
    StyledText parse(std::string_view html) {
        while (!html.empty()) {
            const std::size_t length = html.front() == '<' ? elementLength(html) : 0;
            if (length > 0) {
                element(html.substr(1, length - 2));
                html.remove_prefix(length);
                continue;
            }
            // Searching from 1 takes along a '<' that begins no element; from 0 the piece would be
            // empty and the loop would not end. "a < b" is read as "a " and "< b".
            const std::size_t end = std::min(html.find('<', 1), html.size());
            _result.append(decoded(html.substr(0, end)), _open.empty() ? TextStyle() : _open.back().style);
            html.remove_prefix(end);
        }
        return std::move(_result);
    }

private:
    enum Kind { FONT, LINK, KINDS };
    struct Element {
        Kind kind;
        TextStyle style;
    };

    // The text between '<' and '>'.
    void element(std::string_view text) {
        const bool closing = text.front() == '/';
        text.remove_prefix(closing);
        const auto end = std::find_if_not(text.begin(), text.end(), isLetter);
        const std::string name = toLower(std::string_view(text.begin(), end));
        if (name == "br")
            _result.append("\n", _open.empty() ? TextStyle() : _open.back().style);
        else if (name == "font" || name == "a")
            closing ? close(name == "a" ? LINK : FONT) : open(name == "a" ? LINK : FONT, text);
    }

    void open(Kind kind, std::string_view text) {
        // Starts from the style around it, so a nested font that gives only a size keeps the outer
        // colour and link.
        TextStyle style = _open.empty() ? TextStyle() : _open.back().style;
        if (kind == LINK) {
            style.link = decoded(attribute(text, "href").value_or(""));
            if (style.link.starts_with("event:"))
                style.link.erase(0, 6);
        } else {
            if (const std::optional<Color> color = parseColor(attribute(text, "color").value_or("")))
                style.color = color;
            if (const std::optional<double> size = parseSize(attribute(text, "size").value_or("")))
                style.size = size;
        }
        _open.push_back({kind, std::move(style)});
        ++_count[kind];
    }

    // Ends what was opened within it as well.
    void close(Kind kind) {
        // Closing what is not open does nothing; the loop below relies on finding the kind on the
        // stack. With a font open inside a link, closing the link takes off both, and a later
        // closing font finds a count of 0.
        if (_count[kind] == 0)
            return;
        for (bool found = false; !found; _open.pop_back()) {
            found = _open.back().kind == kind;
            --_count[_open.back().kind];
        }
    }

    StyledText _result;
    std::vector<Element> _open;
    int _count[KINDS] = {};
};

// Every kind of line break becomes '\n', every other control character a space.
std::u16string cleaned(std::string_view text) {
    const std::u16string units = toUtf16(text);
    std::u16string result;
    char16_t previous = 0;
    int marks = 0;
    for (std::size_t i = 0; i < units.size(); ++i) {
        const char16_t unit = units[i];
        // A second half leaves the count alone, so a pair counts as one character and is kept or
        // dropped whole.
        if (!isSecondHalf(unit))
            marks = isMark(characterAt(units, i)) ? marks + 1 : 0;
        if (marks > MOST_MARKS)
            continue;
        const bool breaks = unit == '\n' || unit == '\r' || unit == 0x2028 || unit == 0x2029;
        const bool control = unit < 0x20 || (unit >= 0x7F && unit < 0xA0);
        // In a "\r\n" the '\r' has already given the break.
        if (unit != '\n' || previous != '\r')
            result += breaks ? u'\n' : control ? u' ' : unit;
        previous = unit;
    }
    return result;
}

}  // namespace

void StyledText::append(std::string_view added, const TextStyle& style) {
    StyledText part{cleaned(added), {}};
    part.runs.push_back({part.text.size(), style});
    append(part);
}

// Ends are moved by the former length: two characters added to two of the same style extend the
// one run from 2 to 4.
void StyledText::append(const StyledText& added) {
    const std::size_t length = text.size();
    text += added.text;
    for (const Run& run : added.runs) {
        if (length + run.end == (runs.empty() ? 0 : runs.back().end))
            continue;
        if (runs.empty() || runs.back().style != run.style)
            runs.push_back({0, run.style});
        runs.back().end = length + run.end;
    }
}

// Runs that end within the removed part go first, or their unsigned ends would wrap. Ends 3 and 8
// become a single 3 when 5 are removed. The count must not exceed the length.
void StyledText::removeFirst(std::size_t count) {
    text.erase(0, count);
    std::erase_if(runs, [count](const Run& run) { return run.end <= count; });
    for (Run& run : runs)
        run.end -= count;
}

void StyledText::edit(std::size_t begin, std::size_t end, std::u16string_view replacement) {
    text.replace(begin, end - begin, replacement);
    // Taken before the runs are cleared. Empty text keeps no run.
    const TextStyle style = runs.empty() ? TextStyle() : runs.front().style;
    runs.clear();
    if (!text.empty())
        runs.push_back({text.size(), style});
}

StyledText parseHtml(std::string_view html) {
    return HtmlParser().parse(html);
}

std::string plainText(std::string_view html) {
    return toUtf8(parseHtml(html).text);
}

// Each replacement is an entity that the parser knows, so reading it back gives the same
// character. Bytes of longer UTF-8 sequences match no case and pass unchanged.
std::string escapeHtml(std::string_view text) {
    std::string result;
    for (char c : text)
        switch (c) {
            case '<':
                result += "&lt;";
                break;
            case '>':
                result += "&gt;";
                break;
            case '&':
                result += "&amp;";
                break;
            case '"':
                result += "&quot;";
                break;
            case '\'':
                result += "&apos;";
                break;
            default:
                result += c;
        }
    return result;
}
