// The one way to read the data tables: an element, its attributes, its children. Nothing is an error: what is absent
// or malformed reads as zero, as empty or as the default that the caller names.
//
//   const double overlayAlpha = row["overlayAlpha"].real(1);
//   for (const XMLReader& node : row.children("node"))
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/base/Object.h"
#include "runtime/display/Geometry.h"

namespace pugi {
struct xml_node_struct;
}

// The value of an attribute, or the text of an element.
class XMLValue {
public:
    explicit XMLValue(std::string_view written) : written(written) {}

    const std::string_view written;

    // Whether the value is not empty; "0" and "false" count as present.
    bool exists() const { return !written.empty(); }

    std::string text() const { return std::string(written); }
    // Links are compared without regard to case and kept in lower case.
    std::string link() const;
    // A fraction is cut off.
    int integer(int standard = 0) const;
    double real(double standard = 0) const;

    // The four forms of a flag: by default true or false, with "0" and "1" beside the words or with the word alone.
    bool flag(bool standard) const;
    bool flagWord(bool standard) const;

    // "3,7,12"
    std::vector<int> integers() const;
    std::vector<std::string> texts() const;
    // "12,40"
    Point point() const;
    Point realPoint() const;
    // "0,0,60,80"; empty with fewer than four numbers.
    std::optional<Rectangle> rectangle() const;
};

// The source text of a document, shared by all who still read from it.
class XMLText : public Object {
public:
    explicit XMLText(std::string text) : text(std::move(text)) {}

    const std::string text;
};

// Where a document or an element stands in a text.
struct XMLSource {
    Ref<XMLText> text;
    std::uint32_t begin = 0, size = 0;
};

// An element, possibly null: then all its attributes and children are absent. It is valid as long as its document.
class XMLReader {
public:
    class Children;

    XMLReader() = default;

    explicit operator bool() const { return _node != nullptr; }
    std::string_view name() const;
    // A copy that outlives the document.
    XMLSource source() const;
    XMLValue operator[](const char* attribute) const;
    // The element's own text.
    XMLValue content() const;
    XMLReader child(const char* name) const;
    // All children of a name in document order. "nodes/node" gives those within all children named "nodes".
    Children children(std::string_view path) const;

    // One T made from each of them.
    template <class T>
    std::vector<T> list(std::string_view path) const;
    // Makes one T from each row, in groups or alone: "tiers/tier" gives the rows within groups, then the others.
    template <class T>
    std::vector<T> groupedList(std::string_view path) const;

private:
    friend class XMLDocument;
    XMLReader(pugi::xml_node_struct* node, const XMLSource* document) : _node(node), _document(document) {}

    pugi::xml_node_struct* _node = nullptr;
    const XMLSource* _document = nullptr;
};

class XMLReader::Children {
public:
    class Iterator {
    public:
        const XMLReader& operator*() const { return _element; }
        Iterator& operator++();
        bool operator==(const Iterator& other) const { return _element._node == other._element._node; }

    private:
        friend class Children;
        Iterator(const XMLReader& element, std::string_view group, std::string_view name)
            : _group(group),
              _name(name),
              _element(element) {}
        // Goes to the first element within the parent or, where there are several, within those behind it.
        void enter(pugi::xml_node_struct* parent);

        std::string_view _group, _name;
        XMLReader _element;
    };

    Children(const XMLReader& parent, std::string_view path) : _parent(parent), _path(path) {}

    Iterator begin() const;
    Iterator end() const { return {{}, {}, {}}; }

private:
    XMLReader _parent;
    std::string_view _path;
};

template <class T>
std::vector<T> XMLReader::list(std::string_view path) const {
    std::vector<T> made;
    for (const XMLReader& element : children(path))
        made.emplace_back(element);
    return made;
}

template <class T>
std::vector<T> XMLReader::groupedList(std::string_view path) const {
    std::vector<T> made = list<T>(path);
    for (const XMLReader& element : children(path.substr(path.find('/') + 1)))
        made.emplace_back(element);
    return made;
}
