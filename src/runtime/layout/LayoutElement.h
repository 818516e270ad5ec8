// An element of a layout or style file, read strictly: a misspelt, missing or non-numeric attribute is an error.
#pragma once

#include <algorithm>
#include <initializer_list>
#include <pugixml.hpp>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/display/Color.h"
#include "runtime/display/Geometry.h"

class LayoutElement {
public:
    // The place is counted in bytes from the beginning of the file.
    struct Fault : std::runtime_error {
        Fault(std::ptrdiff_t place, const std::string& text) : std::runtime_error(text), place(place) {}
        std::ptrdiff_t place;
    };

    explicit LayoutElement(pugi::xml_node node) : _node(node) {}

    std::string kind() const { return _node.name(); }
    std::vector<LayoutElement> children() const;
    // Describes the element without the given attributes, for comparing two elements.
    std::string describe(std::initializer_list<std::string_view> without) const;

    bool has(const char* attribute) const { return !_node.attribute(attribute).empty(); }
    std::string text(const char* attribute, const char* fallback = "") const {
        return _node.attribute(attribute).as_string(fallback);
    }
    std::string needed(const char* attribute) const;
    double number(const char* attribute, double fallback) const;
    double neededNumber(const char* attribute) const;
    std::vector<std::string> words(const char* attribute) const;
    std::vector<double> numbers(const char* attribute, std::size_t count) const;
    bool flag(const char* attribute, bool fallback) const;
    // A key of the palette.
    Color color(const char* attribute, Color fallback) const;
    Color colorOf(const std::string& key) const;
    // Returns the index of the attribute's value among `words`.
    int choice(const char* attribute, std::initializer_list<std::string_view> words, int fallback) const;

    // Puts a new element below this one, and takes this one away.
    void insertBefore(const char* kind, const Rectangle& place,
                      std::initializer_list<std::pair<const char*, std::string>> attributes) const;
    // Turns this element into one of another kind and place; its other attributes stay.
    void change(const char* kind, const Rectangle& place) const;
    void remove() const { _node.parent().remove_child(_node); }

    // Throws a Fault for any attribute that is not listed.
    void expect(const std::vector<std::string_view>& attributes) const;
    [[noreturn]] void fail(const std::string& fault) const;

private:
    pugi::xml_node _node;
};

// Parses a file and passes it to `read`. Faults are rethrown as a std::runtime_error that names the line.
template <class Read>
auto readLayoutFile(std::string_view xml, Read read) {
    pugi::xml_document document;
    auto lined = [&](std::ptrdiff_t place, const std::string& fault) {
        auto end = xml.begin() + std::min<std::ptrdiff_t>(std::max<std::ptrdiff_t>(place, 0), std::ssize(xml));
        return std::runtime_error("line " + std::to_string(1 + std::count(xml.begin(), end, '\n')) + ": " + fault);
    };
    pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result)
        throw lined(result.offset, result.description());
    try {
        return read(LayoutElement(document.document_element()));
    } catch (const LayoutElement::Fault& fault) {
        throw lined(fault.place, fault.what());
    }
}
