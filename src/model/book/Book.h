// A data table that the whole client looks up: static operations over the rows of one document.
//
//   class NPCBook : public Book<NPCRef, BY_POSITION, "npc"> {};
//
// A new book is such a class beside its row class, in its feature's folder, plus a line in Books.cpp. Table.h describes
// rows, their lifetime and what they may hold.
#pragma once

#include <algorithm>
#include <type_traits>

#include "model/book/Table.h"

// The name of a row's element, as a template argument.
template <std::size_t SIZE>
struct ElementName {
    consteval ElementName(const char (&text)[SIZE]) { std::copy_n(text, SIZE, this->text); }
    char text[SIZE];
};

template <class Row, Storage STORAGE, ElementName ELEMENT>
class Book {
public:
    // Refills the book; an absent document leaves it empty. Books with further tables read those here too.
    static void init(const XMLReader& document) { _rows.read(document.children(ELEMENT.text)); }

    using Key = std::conditional_t<STORAGE == BY_LINK, std::string_view, int>;
    static Ref<Row> lookup(Key key) { return _rows.lookup(key); }
    static Ref<Row> lookupID(int id) { return _rows.lookup(id); }
    static Ref<Row> lookupLink(std::string_view link) { return _rows.lookup(link); }
    // Looks up an id from a message. Returns null for 0; any other unknown id is also logged.
    static Ref<Row> received(int id) {
        Ref<Row> row = lookupID(id);
        if (!row && id != 0)
            warn("The server names '" + std::string(ELEMENT.text) + "' " + std::to_string(id) +
                 ", which does not exist");
        return row;
    }

    // The number of slots, empty ones included.
    static int size() { return _rows.size(); }
    static std::vector<Ref<Row>> rows() { return _rows.rows(); }

protected:
    static inline Table<Row, STORAGE> _rows;
};
