#include "model/xml/XMLDocument.h"

#include <pugixml.hpp>

struct XMLDocument::Content {
    std::string text;
    pugi::xml_document document;
};

XMLDocument::XMLDocument(std::string text) : _content(new Content{std::move(text), {}}) {
    // Parsed where it stands: names and values point into the text.
    if (!_content->document.load_buffer_inplace(_content->text.data(), _content->text.size(),
                                                pugi::parse_default | pugi::parse_trim_pcdata, pugi::encoding_utf8))
        _content->document.reset();
}

XMLDocument::XMLDocument(XMLDocument&&) noexcept = default;
XMLDocument::~XMLDocument() = default;

XMLReader XMLDocument::root() const {
    return XMLReader(_content->document.document_element());
}
