// One option of a drop-down field. The field's owner identifies it by its index.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "model/game/GameModifier.h"

struct DropdownObject {
    // All texts are HTML.
    std::string label;
    // Stands below the label while the player chooses.
    std::string desc = {};
    // What the field says in place of the label.
    std::string display = {};
    // Bonuses that come with it. The player can look at them.
    GameModifiers modifiers = {};
    bool enabled = true;
};

// Makes an option of each row. `label` gives the row's label: a function, or a member of the row.
template <class Rows, class Label>
std::vector<DropdownObject> makeOptions(const Rows& rows, Label label) {
    std::vector<DropdownObject> options;
    for (const auto& row : rows)
        options.push_back({std::invoke(label, row)});
    return options;
}
