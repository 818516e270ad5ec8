// The rows of one kind, read from the elements of a data table.
//
// A row is built on first use and is immutable. Lookups return a Ref, so a row that is held stays alive even when the
// next login refills the tables. Rows are compared by identity.
//
// A row's constructor may hold rows of tables that are built earlier. Rows of its own or later tables, and anything
// that changes with time, are kept as ids or links and looked up on demand, so rows never form cycles.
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

// A row is constructed from its id and its element, and has a member `id`. Its link is the attribute "link". A row with
// a member `complete` is left out when that is false.
template <class Row, Storage STORAGE>
class Table {
public:
    // Ten times the largest table of a grown game.
    static constexpr int MAX_ROWS = 100'000;

    void read(const XMLReader::Children& elements) {
        read(elements, [](const XMLReader&) {});
    }
    // Also calls `step` with each element, which saves a second pass over a large document.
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

    // Null for an unknown id or link.
    Ref<Row> lookup(int id) const {
        if constexpr (STORAGE == LISTED) {
            const auto found = std::ranges::find(_places, id, &Place::id);
            return found == _places.end() ? nullptr : rowAt(found - _places.begin());
        }
        return id >= 0 && id < size() ? rowAt(id) : nullptr;
    }
    // Returns the first row with this link, in any case.
    Ref<Row> lookup(std::string_view link) const {
        const auto [first, last] = _links.equal_range(toLower(link));
        return first == last ? nullptr : rowAt(std::min_element(first, last)->second);
    }
    // Skips unknown ids.
    std::vector<Ref<Row>> lookupAll(const std::vector<int>& ids) const {
        std::vector<Ref<Row>> found;
        for (int id : ids)
            if (Ref<Row> row = lookup(id))
                found.push_back(std::move(row));
        return found;
    }
    // The first row that passes the test, or null.
    template <class Test>
    Ref<Row> first(Test test) const {
        for (int place = 0; place < size(); ++place)
            if (const Ref<Row> row = rowAt(place); row && test(*row))
                return row;
        return nullptr;
    }

    // All rows that pass the test, in table order.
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

    // The number of slots, empty ones included.
    int size() const { return int(_places.size()); }

private:
    struct Place {
        Ref<Row> row;
        // The row's source, kept until the row is built.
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
