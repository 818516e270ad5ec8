// The rows of one kind, read from the elements of a data table.
//
// A row never changes after it was read. It is counted like every Object, and lookups hand it out as a Ref, so
// whoever keeps a row keeps it alive, also when the next login fills all tables anew. Rows are compared by identity.
//
// A row may hold rows of tables that are built before its own. Whatever stands later, in its own table, or changes
// with time, it keeps as id or link and looks it up when asked; so no two rows ever keep each other alive.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "model/utility/Parse.h"
#include "model/xml/XMLReader.h"
#include "runtime/base/Object.h"
#include "runtime/platform/Log.h"
#include "runtime/text/Utf.h"

enum Storage {
    BY_ID,        // at the place that "id" names: gaps stay empty, a later row replaces an earlier one
    BY_POSITION,  // in document order; the place is the id
    LISTED,       // in document order, found by the row's own id
    BY_LINK       // in document order, found by the row's link: a later row takes the link of an earlier one
};

// A row is made from its id and its element. It has the id as `id` and, where it is looked up by its link, that as
// `link`. A row that can lack something without which it is of no use says so by `complete`, and is left out.
template <class Row, Storage STORAGE>
class Table {
public:
    // Ten times the largest table of a grown game.
    static constexpr int MAX_ROWS = 100'000;

    void read(const XMLReader::Children& elements) {
        clear();
        for (const XMLReader& element : elements)
            add(element);
    }

    void add(const XMLReader& element) {
        const bool numbered = STORAGE == BY_ID || STORAGE == LISTED;
        put(numbered ? element["id"].integer() : size(), element);
    }

    // For tables that number their rows in another way.
    void put(int id, const XMLReader& element) {
        const int place = STORAGE == BY_ID ? id : size();
        if (place < 0 || place >= MAX_ROWS)
            return warn("No place for row " + std::to_string(place) + " of '" + std::string(element.name()) + "'");
        const Ref<Row> row = make<Row>(id, element);
        if constexpr (requires { row->complete(); })
            if (!row->complete())
                return warn("Row " + std::to_string(id) + " of '" + std::string(element.name()) + "' is not complete");
        if (place >= size())
            _rows.resize(place + 1);
        _rows[place] = row;
        if constexpr (STORAGE == BY_LINK) {
            auto [link, added] = _links.try_emplace(toLower(_rows[place]->link), place);
            if (!added)
                _rows[std::exchange(link->second, place)] = nullptr;
        }
    }

    void clear() {
        _rows.clear();
        _links.clear();
    }

    // Nothing for an id or a link that no row has.
    Ref<Row> lookup(int id) const {
        if constexpr (STORAGE == LISTED)
            return first([id](const Row& row) { return row.id == id; });
        return id >= 0 && id < size() ? _rows[id] : nullptr;
    }
    Ref<Row> lookup(std::string_view link) const {
        const std::string wanted = toLower(link);
        if (wanted.empty())
            return nullptr;
        if constexpr (STORAGE == BY_LINK) {
            auto found = _links.find(wanted);
            return found == _links.end() ? nullptr : _rows[found->second];
        }
        return first([&wanted](const Row& row) { return Util::isWord(row.link, wanted); });
    }
    // The first row of which the test is true.
    template <class Test>
    Ref<Row> first(Test test) const {
        for (const Ref<Row>& row : _rows)
            if (row && test(*row))
                return row;
        return nullptr;
    }

    // All of which it is, in the order of their places.
    template <class Test>
    std::vector<Ref<Row>> all(Test test) const {
        std::vector<Ref<Row>> found;
        for (const Ref<Row>& row : _rows)
            if (row && test(*row))
                found.push_back(row);
        return found;
    }

    // The number of places, the empty ones included.
    int size() const { return int(_rows.size()); }
    const std::vector<Ref<Row>>& rows() const { return _rows; }

private:
    std::vector<Ref<Row>> _rows;
    std::unordered_map<std::string, int> _links;
};
