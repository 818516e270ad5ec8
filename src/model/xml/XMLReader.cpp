#include "model/xml/XMLReader.h"

#include <pugixml.hpp>

#include "model/utility/Parse.h"
#include "runtime/text/Utf.h"

std::string XMLValue::link() const {
    return toLower(written);
}

int XMLValue::integer(int standard) const {
    return exists() ? Util::parseInteger(written) : standard;
}

double XMLValue::real(double standard) const {
    return exists() ? Util::parseNumber(written) : standard;
}

bool XMLValue::flag(bool standard) const {
    return Util::parseBoolean(written, standard);
}

bool XMLValue::flagWord(bool standard) const {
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
    return Util::numberPointFromString(written);
}

std::optional<Rectangle> XMLValue::rectangle() const {
    return Util::getRectangleFromString(written);
}

XMLReader::XMLReader(const pugi::xml_node& node) : _node(node.internal_object()) {}

std::string_view XMLReader::name() const {
    return pugi::xml_node(_node).name();
}

XMLValue XMLReader::operator[](const char* attribute) const {
    return XMLValue(pugi::xml_node(_node).attribute(attribute).value());
}

XMLValue XMLReader::content() const {
    return XMLValue(Util::trim(pugi::xml_node(_node).text().get()));
}

XMLReader XMLReader::child(const char* name) const {
    return XMLReader(pugi::xml_node(_node).child(name));
}

XMLReader::Children XMLReader::children(const char* name) const {
    return {child(name), name};
}

XMLReader::Children::Iterator& XMLReader::Children::Iterator::operator++() {
    _element = XMLReader(pugi::xml_node(_element._node).next_sibling(_name));
    return *this;
}
