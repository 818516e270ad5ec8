// Readers of the compact text formats in which the data tables write numbers, lists, points and rectangles.
// They are lenient: what is malformed reads as 0, as empty or as nothing, never as an error.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/display/Geometry.h"

namespace Util {

// A decimal number with white space around it. The fraction is cut off; what is no number reads as 0.
int parseInteger(std::string_view text);
// Empty text reads as 0, what is no number as not-a-number.
double parseNumber(std::string_view text);
// With default true only "false" and "0" are false, with default false only "true" and "1" are true, in any case.
bool parseBoolean(std::string_view text, bool standard = true);
// Whether the text is this lower-case English word, in any case.
bool isWord(std::string_view text, std::string_view word);
// Returns where a lower-case word next stands in the text, in any case, or npos.
size_t findWord(std::string_view text, std::string_view word, size_t from = 0);

// "3,7,12". An empty piece is an entry too; an empty text has none.
std::vector<int> getIntVectorFromString(std::string_view text);
// "boss1,boss2", each piece exactly as written.
std::vector<std::string> getStringVectorFromString(std::string_view text);
// "x,y,width,height" in integers; empty when one is missing.
std::optional<Rectangle> getRectangleFromString(std::string_view text);
// "12,40" in integers.
Point pointFromString(std::string_view text);
// "0.5,1.25"
Point numberPointFromString(std::string_view text);
// "0:0,32:16" in integers; a piece without a colon holds its place without a point.
std::vector<std::optional<Point>> stringToPoints(std::string_view text);

// Returns a text member of a JSON object; empty if there is no such member, or no object.
std::string getJsonText(const std::string& json, const char* member);

// The lines without white space at their ends, the empty ones dropped, a line feed after each.
std::string parseMultiLine(std::string_view text);

// The pieces between the separators: always one more than there are separators.
std::vector<std::string_view> split(std::string_view text, char separator);
// Without the given characters at both ends.
std::string_view trim(std::string_view text, std::string_view characters = " \t\r\n\v\f");

}  // namespace Util
