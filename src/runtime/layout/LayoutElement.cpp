/*
 * Wraps one node of a parsed layout and gives checked access to its attributes. Reading methods
 * turn the text into numbers, words, choices and colours, and a value that does not fit ends in
 * fail(), which throws a fault with the node's place in the source. Other methods insert, rename
 * or change nodes. They are const all the same, because an element holds only a handle to its
 * node, and copies of it work on the same tree.
 */
#include "runtime/layout/LayoutElement.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>
#include <sstream>

#include "runtime/layout/PackagedArt.h"

namespace {

// The whole text has to be one finite number: "12px", an empty text and "inf" are all refused.
bool toNumber(std::string_view text, double& number) {
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(number);
}

}  // namespace

std::vector<LayoutElement> LayoutElement::children() const {
    // Gathers handles in a list of its own, so callers may change the tree while they go through
    // it. Text and comments between the elements are left out.
    std::vector<LayoutElement> elements;
    for (pugi::xml_node child : _node.children())
        if (child.type() == pugi::node_element)
            elements.emplace_back(child);
    return elements;
}

// Two elements that differ only in the attributes left out give the same text, so it can serve to
// compare them. An art with style "window" and x 3, described without x, gives "art style=window".
std::string LayoutElement::describe(std::initializer_list<std::string_view> without) const {
    std::ostringstream text;
    text << _node.name();
    for (pugi::xml_attribute attribute : _node.attributes())
        if (std::find(without.begin(), without.end(), attribute.name()) == without.end())
            text << ' ' << attribute.name() << '=' << attribute.value();
    for (pugi::xml_node child : _node.children())
        child.print(text, "", pugi::format_raw);
    return text.str();
}

std::string LayoutElement::needed(const char* attribute) const {
    if (!has(attribute))
        fail(fmt::format("<{}> needs \"{}\"", kind(), attribute));
    return text(attribute);
}

double LayoutElement::number(const char* attribute, double fallback) const {
    double value = fallback;
    if (has(attribute) && !toNumber(text(attribute), value))
        fail(fmt::format("\"{}\" is no number for \"{}\"", text(attribute), attribute));
    return value;
}

double LayoutElement::neededNumber(const char* attribute) const {
    // Called for its check alone; the fallback of 0 below is then not used.
    needed(attribute);
    return number(attribute, 0);
}

std::vector<std::string> LayoutElement::words(const char* attribute) const {
    std::istringstream stream(text(attribute));
    return {std::istream_iterator<std::string>(stream), {}};
}

std::vector<double> LayoutElement::numbers(const char* attribute, std::size_t count) const {
    std::vector<double> values;
    // Each word first adds a 0 to the list, which toNumber() then fills in place.
    for (const std::string& word : words(attribute))
        if (!toNumber(word, values.emplace_back()))
            fail(fmt::format("\"{}\" is no number for \"{}\"", word, attribute));
    if (values.size() != count)
        fail(fmt::format("\"{}\" takes {} numbers", attribute, count));
    return values;
}

bool LayoutElement::flag(const char* attribute, bool fallback) const {
    // The order of the words matters: "false" is number 0 and "true" number 1, just as the
    // fallback converts. Other words, such as "yes", are a fault.
    return choice(attribute, {"false", "true"}, fallback) == 1;
}

Color LayoutElement::color(const char* attribute, Color fallback) const {
    return has(attribute) ? colorOf(text(attribute)) : fallback;
}

Color LayoutElement::colorOf(const std::string& key) const {
    // The length is tested before the first character is used, so an empty or longer key ends in
    // the fault below.
    const std::optional<Color> color = key.size() == 1 ? PackagedArt::palette()[key[0]] : std::nullopt;
    if (!color)
        fail(fmt::format("\"{}\" is no key of the palette", key));
    return *color;
}

int LayoutElement::choice(const char* attribute, std::initializer_list<std::string_view> words, int fallback) const {
    if (!has(attribute))
        return fallback;
    // The result is the place of the word in the caller's list, counted from 0, so reordering that
    // list changes what the caller gets.
    auto found = std::find(words.begin(), words.end(), text(attribute));
    if (found == words.end())
        fail(fmt::format("\"{}\" can be {}, but not \"{}\"", attribute, fmt::join(words, " or "), text(attribute)));
    return int(found - words.begin());
}

void LayoutElement::insertBefore(const char* kind, const Rectangle& place,
                                 std::initializer_list<std::pair<const char*, std::string>> attributes) const {
    // Each new node goes directly before this one, so several calls leave their nodes in the order
    // of the calls.
    pugi::xml_node added = _node.parent().insert_child_before(kind, _node);
    // Empty values are skipped, so that the new element looks as if the attribute had not been
    // given and its default applies.
    for (const auto& [name, value] : attributes)
        if (!value.empty())
            added.append_attribute(name) = value.c_str();
    added.append_attribute("x") = place.x;
    added.append_attribute("y") = place.y;
    // An empty place sets only the position and leaves the size open.
    if (place.empty())
        return;
    added.append_attribute("width") = place.width;
    added.append_attribute("height") = place.height;
}

void LayoutElement::expect(const std::vector<std::string_view>& attributes) const {
    // The list must name all attributes that the element may have; the first one outside it is
    // reported.
    for (pugi::xml_attribute attribute : _node.attributes())
        if (std::find(attributes.begin(), attributes.end(), attribute.name()) == attributes.end())
            fail(fmt::format("<{}> has no \"{}\"", kind(), attribute.name()));
}

void LayoutElement::fail(const std::string& fault) const {
    throw Fault(_node.offset_debug(), fault);
}

void LayoutElement::change(const char* kind, const Rectangle& place) const {
    // A copy of the handle, which refers to the same node; the member itself is const here.
    pugi::xml_node node = _node;
    node.set_name(kind);
    for (auto [name, value] :
         {std::pair("x", place.x), {"y", place.y}, {"width", place.width}, {"height", place.height}}) {
        // Removed first, because appending does not replace an attribute of the same name but adds
        // a second one. Removing one that is absent does nothing.
        node.remove_attribute(name);
        node.append_attribute(name) = value;
    }
}
