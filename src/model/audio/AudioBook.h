// The table of everything of a kind that is heard, by links.
#pragma once

#include "model/audio/AudioRef.h"
#include "model/book/Book.h"

template <class Row, ElementName ELEMENT>
class AudioBook : public Book<Row, BY_LINK, ELEMENT> {
public:
    static void init(const XMLReader& document) {
        Book<Row, BY_LINK, ELEMENT>::init(document);
        // The others are fetched when they are first heard, and so a little late.
        for (const XMLReader& row : document.children(ELEMENT.text))
            if (const XMLValue link = row["link"]; link.exists() && row["loadImmediately"].flagWord(false))
                AudioBook::lookup(link.written)->load();
    }
};
