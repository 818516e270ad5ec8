// Finds and counts the rows of data tables that have no ids.
#pragma once

#include <iterator>
#include <pugixml.hpp>

namespace world {

// The row at `place`, from 0, among the children of that name; an empty node if there is none.
inline pugi::xml_node rowAt(pugi::xml_node list, const char* name, int place) {
    pugi::xml_node row = place < 0 ? pugi::xml_node() : list.child(name);
    for (; row && place > 0; place--)
        row = row.next_sibling(name);
    return row;
}

inline int rowCount(pugi::xml_node list, const char* name) {
    const auto rows = list.children(name);
    return int(std::distance(rows.begin(), rows.end()));
}

}  // namespace world
