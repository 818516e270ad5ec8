/*
 * Parses a text, or the slice of it that one element takes up, into a pugixml tree held on the
 * heap beside its source, so that readers from root() stay valid when the document is moved.
 */
#include "model/xml/XMLDocument.h"

#include <pugixml.hpp>

struct XMLDocument::Content {
    XMLSource source;
    pugi::xml_document tree;

    bool parse() {
        return tree.load_buffer(source.text->text.data() + source.begin, source.size,
                                pugi::parse_default | pugi::parse_trim_pcdata, pugi::encoding_utf8);
    }
};

XMLDocument::XMLDocument(std::string text) : _content(new Content) {
    const std::size_t size = text.size();
    _content->source = {make<XMLText>(std::move(text)), 0, std::uint32_t(size)};
    // A failed parse can leave part of a tree; without the reset, root() would return it.
    if (!_content->parse())
        _content->tree.reset();
}

XMLDocument::XMLDocument(const XMLSource& element) : _content(new Content{element, {}}) {
    // Closing tags of outer elements may follow the element. They are not an error.
    _content->parse();
}

XMLDocument::XMLDocument(XMLDocument&&) noexcept = default;
XMLDocument::~XMLDocument() = default;

XMLReader XMLDocument::root() const {
    return XMLReader(_content->tree.document_element().internal_object(), &_content->source);
}
