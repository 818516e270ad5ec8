// A drop-down field that offers the rows of a table by their names.
#pragma once

#include <algorithm>

#include "ui/dropdown/Dropdown.h"

// The row of `chosenID` starts out selected, or else the first.
template <class Row>
Ref<Dropdown> makeRowDropdown(const std::string& title, const std::vector<Ref<Row>>& rows, int chosenID = -1) {
    const Ref<Dropdown> dropdown =
        make<Dropdown>(title, makeOptions(rows, [](const Ref<Row>& row) { return row->name(); }));
    dropdown->setSelectedIndex(int(std::ranges::find(rows, chosenID, &Row::id) - rows.begin()));
    return dropdown;
}
