// A section of figures for the information window: a title over rows of names and values.
#pragma once

#include <string>
#include <vector>

#include "model/utility/TextValue.h"
#include "runtime/display/Color.h"

struct CharacterInfoValue {
    std::string name, value;
    // 0 uses the section's colour.
    Color color = 0;
};

struct CharacterInfoData {
    // HTML, as are the rows.
    std::string name;
    // By how many pixels the names leave room for longer values.
    int offset = 0;
    // The colours of the two columns; 0 for the usual ones.
    Color colorName = 0, colorValue = 0;
    std::vector<CharacterInfoValue> info = {};

    void addValue(const std::string& rowName, const TextValue& value, Color color = 0) {
        info.push_back({rowName, value.text, color});
    }
};
