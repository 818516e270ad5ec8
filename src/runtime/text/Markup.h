// The small HTML that texts are written in: <font color='#RRGGBB' size='N'>, <a href='event:…'>, <br> and entities.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/display/Color.h"

// The formatting of a run of text. Whatever is unset comes from the field.
struct TextStyle {
    std::optional<Color> color;
    std::optional<double> size;
    std::string link;
    bool operator==(const TextStyle&) const = default;
};

// Characters in 16-bit units, with line breaks as '\n' and no other control characters.
struct StyledText {
    struct Run {
        std::size_t end;
        TextStyle style;
        bool operator==(const Run&) const = default;
    };
    std::u16string text;
    std::vector<Run> runs;  // one after the other, over the whole text

    void append(std::string_view text, const TextStyle& style = {});
    void append(const StyledText& added);
    // Drops characters from the beginning.
    void removeFirst(std::size_t count);
    // Replaces a range. Edited text has one style throughout.
    void edit(std::size_t begin, std::size_t end, std::u16string_view replacement);
    bool operator==(const StyledText&) const = default;
};

// Unknown elements are dropped and their text is kept. Malformed markup stays as written.
StyledText parseHtml(std::string_view html);
// Returns the text that a field would show for this HTML.
std::string plainText(std::string_view html);
// Escapes a text from outside, so that it is shown literally, also inside a link's payload.
std::string escapeHtml(std::string_view text);
