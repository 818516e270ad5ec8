// A parsed document, and the owner of everything that is read from it.
#pragma once

#include <memory>
#include <string>

#include "model/xml/XMLReader.h"

class XMLDocument {
public:
    // What is not well-formed gives a document without a root.
    explicit XMLDocument(std::string text = {});
    // One element of an earlier document.
    explicit XMLDocument(const XMLSource& element);
    XMLDocument(XMLDocument&&) noexcept;
    ~XMLDocument();

    XMLReader root() const;

private:
    struct Content;
    std::unique_ptr<Content> _content;
};
