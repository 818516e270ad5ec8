/*
 * Reads a pugixml tree through thin handles: a reader holds a raw node and the source of its
 * document, and turns attributes and text into values that view the tree's own memory. A null node
 * passes through each step as null or empty, so lookups chain without checks. Iteration walks
 * siblings by name, moving on from group to group for a path with a slash.
 */
#include "model/xml/XMLReader.h"

#include <cmath>
#include <pugixml.hpp>

#include "model/utility/Parse.h"
#include "runtime/text/Utf.h"

namespace {

// The node or the next one behind it that has the name.
pugi::xml_node firstNamed(pugi::xml_node node, std::string_view name) {
    while (node && node.name() != name)
        node = node.next_sibling();
    return node;
}

// What is no number reads as 0, as it does for integers.
double numberOrZero(double value) {
    return std::isnan(value) ? 0 : value;
}

}  // namespace

std::string XMLValue::link() const {
    return toLower(written);
}

int XMLValue::integer(int standard) const {
    return exists() ? Util::parseInteger(written) : standard;
}

// The default stands in for an empty value only: real(1) gives 1 for an absent attribute but 0 for
// one that parses to NaN.
double XMLValue::real(double standard) const {
    return exists() ? numberOrZero(Util::parseNumber(written)) : standard;
}

bool XMLValue::flag(bool standard) const {
    return Util::parseBoolean(written, standard);
}

bool XMLValue::flagWord(bool standard) const {
    // Only the word opposite to the default changes the result. With true as the default, "false"
    // gives true != true, so false; other words and an absent value give true.
    return Util::isWord(written, standard ? "false" : "true") != standard;
}

std::vector<int> XMLValue::integers() const {
    return Util::getIntVectorFromString(written);
}

std::vector<std::string> XMLValue::texts() const {
    return Util::getStringVectorFromString(written);
}

Point XMLValue::point() const {
    return Util::pointFromString(written);
}

Point XMLValue::realPoint() const {
    const Point point = Util::numberPointFromString(written);
    return {numberOrZero(point.x), numberOrZero(point.y)};
}

std::optional<Rectangle> XMLValue::rectangle() const {
    return Util::getRectangleFromString(written);
}

std::string_view XMLReader::name() const {
    return pugi::xml_node(_node).name();
}

XMLSource XMLReader::source() const {
    if (!_node)
        return {};
    const pugi::xml_node element(_node);
    pugi::xml_node next = element;
    // Climbs until something follows the element. If nothing does, the slice runs to the end of
    // the document, closing tags of outer elements included.
    while (next && !next.next_sibling())
        next = next.parent();
    next = next.next_sibling();
    // An element's place is that of its name.
    const auto begin = std::uint32_t(element.offset_debug() - 1);
    const auto end = next ? std::uint32_t(next.offset_debug()) : _document->size;
    // Offsets count from the start of the parsed buffer, which may itself be a slice, so its own
    // begin is added.
    return {_document->text, _document->begin + begin, end - begin};
}

XMLValue XMLReader::operator[](const char* attribute) const {
    return XMLValue(pugi::xml_node(_node).attribute(attribute).value());
}

XMLValue XMLReader::content() const {
    pugi::xml_node element(_node);
    const pugi::xml_node first = element.text().data();
    if (!first.next_sibling())
        return XMLValue(Util::trim(first.value()));
    // Comments and CDATA split a text. The document keeps the joined pieces, under a name that no attribute can have.
    constexpr const char* JOINED = " content";
    if (!element.attribute(JOINED)) {
        std::string joined;
        // Child elements have an empty value and the parse options keep no comments, so only text
        // and CDATA are joined.
        for (const pugi::xml_node& piece : element.children())
            joined += piece.value();
        element.append_attribute(JOINED) = joined.c_str();
    }
    return XMLValue(Util::trim(element.attribute(JOINED).value()));
}

XMLReader XMLReader::child(const char* name) const {
    return XMLReader(pugi::xml_node(_node).child(name).internal_object(), _document);
}

XMLReader::Children XMLReader::children(std::string_view path) const {
    return {*this, path};
}

XMLReader::Children::Iterator XMLReader::Children::begin() const {
    const std::size_t slash = _path.find('/');
    const pugi::xml_node parent(_parent._node);
    if (slash == _path.npos) {
        // An empty group tells the iterator to stay within this one parent.
        Iterator first(_parent, {}, _path);
        first.enter(_parent._node);
        return first;
    }
    Iterator first(_parent, _path.substr(0, slash), _path.substr(slash + 1));
    first.enter(firstNamed(parent.first_child(), first._group).internal_object());
    return first;
}

XMLReader::Children::Iterator& XMLReader::Children::Iterator::operator++() {
    // The old element is kept because its parent leads to the next group once _element has become
    // null.
    const pugi::xml_node element(_element._node);
    _element._node = firstNamed(element.next_sibling(), _name).internal_object();
    if (!_element && !_group.empty())
        enter(firstNamed(element.parent().next_sibling(), _group).internal_object());
    return *this;
}

void XMLReader::Children::Iterator::enter(pugi::xml_node_struct* parent) {
    pugi::xml_node group(parent);
    _element._node = firstNamed(group.first_child(), _name).internal_object();
    // Skips groups that lack the name. When they run out, _element is null and equals end().
    while (group && !_element && !_group.empty()) {
        group = firstNamed(group.next_sibling(), _group);
        _element._node = firstNamed(group.first_child(), _name).internal_object();
    }
}
