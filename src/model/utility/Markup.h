// The markup of every text that the game shows, turned into the HTML that text fields read:
// "^green^", "{yellow}", "!material!12!material!" (that item's name), "*epic*" (that rarity's name), "!break!",
// and the numbered values "#value1#", "#value2#" and so on.
#pragma once

#include <string>
#include <string_view>

#include "model/utility/TextValue.h"
#include "runtime/display/Color.h"

namespace Util {

// Converts everything but the numbered values. Without `color`, green and yellow spans become plain text.
std::string parseString(std::string text, bool color = true);
// Fills the numbered values, green with `color`, and then converts the whole, always with colours.
// An empty value leaves its placeholder as it is.
std::string parseStringValues(std::string text, const TextValues& values, bool color = true);

// Makes text that the game did not write (names, chat, anything typed) safe for a sentence or an HTML field: it shows
// exactly as written, as markup of neither kind. Apply it once, after cutting and filtering. setText() needs none.
//
//   lang::UI_FRIEND_REMOVE_CONFIRM({Util::verbatim(name)})
std::string verbatim(std::string_view text);

// Returns a player's name for use as a value, or question marks if it is empty: an empty value would leave its
// placeholder in the text.
std::string orQuestionMarks(const std::string& name);

// "[ABC]" in grey or plain; empty for a player without a guild.
std::string parseGuildInitials(const std::string& initials, bool color = true);
// A player's name behind the guild's initials. Both are made verbatim.
std::string parseName(const std::string& name, const std::string& initials = {}, bool color = true);

// Marks the text as green: "^text^".
std::string numberColor(const std::string& text);
std::string colorString(const std::string& text, Color color);
std::string parseStringSize(const std::string& text, double size);
// The text that a field shows for this HTML, for places that know no HTML.
std::string getRawString(std::string_view html);
// Reads "FFE96A"; what is no such number gives 0.
Color colorUint(std::string_view hex);

// Replaces a placeholder, found in any case. The placeholder itself is given in lower case.
std::string fillPlaceholder(std::string text, std::string_view placeholder, const std::string& value);

}  // namespace Util
