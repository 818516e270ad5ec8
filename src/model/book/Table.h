// The rows of one kind, read from the elements of a data table.
//
// A row is made when it is first asked for; until then there is only its text. From then on it never changes. It is
// counted like every Object, and lookups hand it out as a Ref, so whoever keeps a row keeps it alive, also when the
// next login fills all tables anew. Rows are compared by identity.
//
// While a row is made, it may look up rows of tables that are built before its own and hold them. Whatever stands
// later, in its own table, or changes with time, it keeps as id or link and looks it up when asked; so no two rows ever
// keep each other alive.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "model/utility/Parse.h"
#include "model/xml/XMLDocument.h"
#include "runtime/base/Object.h"
#include "runtime/platform/Log.h"
#include "runtime/text/Utf.h"

enum Storage {
    BY_ID,        // at the place that "id" names: gaps stay empty, a later row replaces an earlier one
    BY_POSITION,  // in document order; the place is the id
    LISTED,       // in document order, found by the row's own id
    BY_LINK       // in document order, found by the row's link: a later row takes the link of an earlier one
};

// A row is made from its id and its element, and has the id as `id`. Its link is the attribute "link". A row that can
// lack something without which it is of no use says so by `complete`, and is left out.
template <class Row, Storage STORAGE>
class Table {
public:
    // Ten times the largest table of a grown game.
    static constexpr int MAX_ROWS = 100'000;

    void read(const XMLReader::Children& elements) {
        read(elements, [](const XMLReader&) {});
    }
    // The step takes each element, too: going through a large document once more would take as long.
    template <class Step>
    void read(const XMLReader::Children& elements, const Step& step) {
        clear();
        for (const XMLReader& element : elements) {
            add(element);
            step(element);
        }
        _places.shrink_to_fit();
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
        if (place >= size())
            _places.resize(place + 1);
        if (_places[place].source.text || _places[place].row)
            std::erase_if(_links, [place](const auto& entry) { return entry.second == place; });
        _places[place] = {nullptr, element.source(), id};

        const XMLValue link = element["link"];
        if (!link.exists())
            return;
        std::string key = link.link();
        if (const auto known = STORAGE == BY_LINK ? _links.find(key) : _links.end(); known != _links.end())
            _places[std::exchange(known->second, place)] = {};
        else
            _links.emplace(std::move(key), place);
    }

    void clear() {
        _places.clear();
        _links.clear();
    }

    // Nothing for an id or a link that no row has.
    Ref<Row> lookup(int id) const {
        if constexpr (STORAGE == LISTED) {
            const auto found = std::ranges::find(_places, id, &Place::id);
            return found == _places.end() ? nullptr : rowAt(found - _places.begin());
        }
        return id >= 0 && id < size() ? rowAt(id) : nullptr;
    }
    // Of several rows with the link, the one at the lowest place.
    Ref<Row> lookup(std::string_view link) const {
        const auto [first, last] = _links.equal_range(toLower(link));
        return first == last ? nullptr : rowAt(std::min_element(first, last)->second);
    }
    // Without those that do not exist.
    std::vector<Ref<Row>> lookupAll(const std::vector<int>& ids) const {
        std::vector<Ref<Row>> found;
        for (int id : ids)
            if (Ref<Row> row = lookup(id))
                found.push_back(std::move(row));
        return found;
    }
    // The first row of which the test is true.
    template <class Test>
    Ref<Row> first(Test test) const {
        for (int place = 0; place < size(); ++place)
            if (const Ref<Row> row = rowAt(place); row && test(*row))
                return row;
        return nullptr;
    }

    // All of which it is, in the order of their places.
    template <class Test>
    std::vector<Ref<Row>> all(Test test) const {
        std::vector<Ref<Row>> found;
        for (int place = 0; place < size(); ++place)
            if (const Ref<Row> row = rowAt(place); row && test(*row))
                found.push_back(row);
        return found;
    }
    std::vector<Ref<Row>> rows() const {
        return all([](const Row&) { return true; });
    }

    // The number of places, the empty ones included.
    int size() const { return int(_places.size()); }

private:
    struct Place {
        Ref<Row> row;
        // What to make it of, until it is made.
        XMLSource source;
        int id = 0;
    };

    Ref<Row> rowAt(std::size_t at) const {
        Place& place = _places[at];
        if (place.source.text) {
            const XMLDocument document(std::exchange(place.source, {}));
            const Ref<Row> row = make<Row>(place.id, document.root());
            if (complete(*row))
                place.row = row;
            else
                warn("Row " + std::to_string(place.id) + " of '" + std::string(document.root().name()) +
                     "' is not complete");
        }
        return place.row;
    }

    static bool complete(const Row& row) {
        if constexpr (requires { row.complete(); })
            return row.complete();
        return true;
    }

    mutable std::vector<Place> _places;
    std::unordered_multimap<std::string, int> _links;
};
