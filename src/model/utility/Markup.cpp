/*
 * Turns the game's markup into HTML by rewriting the text in stages. parseStringValues first puts
 * in the numbered values and hands the result to parseString, which converts coloured spans, item
 * names, rarity names and line breaks in that order. Because what one stage inserts is read by the
 * later ones, the order matters, and outside text has to go through verbatim() before it enters.
 * Each stage has a limit on its replacements, so text that produces its own marks cannot loop
 * forever.
 */
#include "model/utility/Markup.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "model/item/ItemBook.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityBook.h"
#include "model/utility/Parse.h"
#include "runtime/text/Markup.h"

namespace Util {

namespace {

// Bounds the replacements of one stage, whatever the text holds.
constexpr int MOST_CHANGES = 500;
// The guild's initials stay behind the name.
constexpr Color TAG_COLOR = 0xCBC4D0;

std::string inFont(std::string_view hex, std::string_view text) {
    return fmt::format("<font color='#{}'>{}</font>", hex, text);
}

// The first open mark always pairs with the next close mark, so spans do not nest.
void convertSpans(std::string& text, char open, char close, std::string_view hex) {
    // Each change removes its two marks, so the search can start from the front again. With
    // 00FF00, "^5^ gold" becomes "<font color='#00FF00'>5</font> gold"; an empty `hex` drops just
    // the marks.
    for (int change = 0; change < MOST_CHANGES; ++change) {
        const size_t begin = text.find(open);
        const size_t end = begin == text.npos ? text.npos : text.find(close, begin + 1);
        if (end == text.npos)
            return;
        const std::string inner = text.substr(begin + 1, end - begin - 1);
        text.replace(begin, end + 1 - begin, hex.empty() ? inner : inFont(hex, inner));
    }
}

// Returns the coloured name of an item or a rarity, which may hold tags itself. std::nullopt for a row whose name is
// being converted already, and for names nested deeper than any sensible text has them.
template <class Row>
std::optional<std::string> nameOf(const Ref<Row>& row) {
    constexpr std::size_t DEEPEST = 3;
    // The stack outlives the call, so that a conversion started inside coloredName() sees which
    // rows are already open. Without it, two names that mention each other would recurse without
    // end. It is shared state, for use from one thread.
    static std::vector<const Row*> open;
    if (!row || open.size() == DEEPEST || std::ranges::count(open, row.get()))
        return std::nullopt;
    open.push_back(row.get());
    std::string name = row->coloredName();
    open.pop_back();
    return name;
}

// "!material!12!material!" becomes the item's name. The first tag that names none ends it.
void nameItems(std::string& text, int type) {
    const std::string mark = fmt::format("!{}!", ItemRef::getItemLink(type));
    size_t from = 0;
    for (int change = 0; change < MOST_CHANGES; ++change) {
        const size_t begin = findWord(text, mark, from);
        const size_t end = begin == text.npos ? text.npos : findWord(text, mark, begin + mark.size());
        if (end == text.npos)
            return;
        const std::string id = text.substr(begin + mark.size(), end - begin - mark.size());
        const std::string tag = mark + id + mark;
        const std::optional<std::string> name = nameOf(ItemBook::lookup(parseInteger(id), type));
        // Marks are found in any case, but a tag is replaced where it stands exactly as `mark`
        // spells it. That may be further on; `from` then stays at `begin`. If there is no such
        // place, the stage ends.
        const size_t written = name ? text.find(tag, begin) : text.npos;
        if (written == text.npos)
            return;
        text.replace(written, tag.size(), *name);
        // Continues behind the inserted name, so that this stage does not read the name's own text
        // as tags.
        from = written == begin ? begin + name->size() : begin;
    }
}

// "*epic*" becomes the rarity's name.
void nameRarities(std::string& text) {
    size_t from = 0;
    for (int change = 0; change < MOST_CHANGES; ++change) {
        const size_t begin = text.find('*', from);
        const size_t end = begin == text.npos ? text.npos : text.find('*', begin + 1);
        if (end == text.npos)
            return;
        // A pair of stars that names no rarity ends the stage: if " 3 " is no rarity, "2 * 3 * 4"
        // stays as it is, and so does any rarity tag behind it.
        const std::optional<std::string> name = nameOf(RarityBook::lookup(text.substr(begin + 1, end - begin - 1)));
        if (!name)
            return;
        text.replace(begin, end + 1 - begin, *name);
        from = begin + name->size();
    }
}

}  // namespace

std::string parseString(std::string text, bool color) {
    // Spans come before names, so a '^' or '{' inside an inserted name is not converted here.
    // Breaks come last and therefore also work inside names.
    convertSpans(text, '^', '^', color ? "00FF00" : "");
    convertSpans(text, '{', '}', color ? "FFFF00" : "");
    if (text.find('!') != text.npos)
        for (int type = 0; type < ItemRef::ITEM_TYPE_COUNT; ++type)
            nameItems(text, type);
    nameRarities(text);
    return fillPlaceholder(std::move(text), "!break!", "<br>");
}

std::string parseStringValues(std::string text, const TextValues& values, bool color) {
    int number = 0;
    for (const auto& [value] : values) {
        // Counted for empty values too, so that the later ones keep their numbers. With "5" as the
        // first value, "#value1# gold" becomes "^5^ gold", which parseString then makes green.
        ++number;
        if (!value.empty())
            text =
                fillPlaceholder(std::move(text), fmt::format("#value{}#", number), color ? numberColor(value) : value);
    }
    return parseString(std::move(text));
}

std::string verbatim(std::string_view text) {
    constexpr std::string_view MARKS = "^{}!*#";
    std::string result;
    // HTML is escaped first; the other way round, the '&' of the new entities would be escaped as
    // well. '^' becomes "&#94;", which no stage of parseString takes for a mark.
    for (const char c : escapeHtml(text))
        if (MARKS.find(c) == MARKS.npos)
            result += c;
        else
            result += fmt::format("&#{};", int(c));
    return result;
}

std::string orQuestionMarks(const std::string& name) {
    return name.empty() ? lang::UI_QUESTION_MARKS() : name;
}

std::string parseGuildInitials(const std::string& initials, bool color) {
    if (initials.empty())
        return {};
    const std::string tag = "[" + verbatim(initials) + "]";
    return color ? colorString(tag, TAG_COLOR) : tag;
}

std::string parseName(const std::string& name, const std::string& initials, bool color) {
    return parseGuildInitials(initials, color) + (initials.empty() ? "" : " ") + verbatim(name);
}

std::string getRawString(std::string_view html) {
    return plainText(html);
}

std::string numberColor(const std::string& text) {
    return "^" + text + "^";
}

std::string colorString(const std::string& text, Color color) {
    return inFont(fmt::format("{:X}", color), text);
}

std::string parseStringSize(const std::string& text, double size) {
    return "<font size='" + numberText(size) + "'>" + text + "</font>";
}

Color colorUint(std::string_view hex) {
    Color color = 0;
    const char* end = hex.data() + hex.size();
    // The digits must reach the end of the text: "FFE96A" is read, "#FFE96A" and "12G" give 0. A
    // number too large leaves `color` at 0.
    return std::from_chars(hex.data(), end, color, 16).ptr == end ? color : 0;
}

std::string fillPlaceholder(std::string text, std::string_view placeholder, const std::string& value) {
    for (int change = 0; change < MOST_CHANGES; ++change) {
        // Searches from the front each time, so a placeholder inside `value` is filled again,
        // until the limit stops it.
        const size_t found = findWord(text, placeholder);
        if (found == text.npos)
            break;
        text.replace(found, placeholder.size(), value);
    }
    return text;
}

}  // namespace Util
