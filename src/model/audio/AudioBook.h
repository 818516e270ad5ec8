// The common base of the sound and music tables. Rows are found by link.
#pragma once

#include "model/audio/AudioRef.h"
#include "model/book/Book.h"

template <class Row, ElementName ELEMENT>
class AudioBook : public Book<Row, BY_LINK, ELEMENT> {
public:
    static void init(const XMLReader& document) {
        Book<Row, BY_LINK, ELEMENT>::init(document);
        // Rows that are not preloaded are fetched at first use, and so start a little late.
        for (const XMLReader& row : document.children(ELEMENT.text))
            if (const XMLValue link = row["link"]; link.exists() && row["loadImmediately"].flagWord(false))
                AudioBook::lookup(link.written)->load();
    }
};
