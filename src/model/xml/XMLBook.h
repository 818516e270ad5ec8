// The data tables as the server sent them: named documents, held only while the books are built from them.
#pragma once

#include <string>

#include "model/xml/XMLDocument.h"

class Message;

class XMLBook {
public:
    // Takes the documents of a reply in place of all earlier ones and installs its language table.
    // Returns false for a reply without documents: nothing can be played with that.
    static bool fromMessage(const Message& reply);
    // Parses a document. One that was not sent or cannot be read is empty, with a warning.
    static XMLDocument getXML(const std::string& name);
    static void clear();
};
