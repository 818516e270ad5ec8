// One option of a drop-down field. The field's owner identifies it by its index.
#pragma once

#include <string>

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
