// The check boxes of the general settings, in the order in which they are shown.
#pragma once

#include <functional>
#include <string>
#include <vector>

struct SettingRow {
    // HTML.
    std::string label;
    std::function<bool()> read;
    std::function<void(bool)> write;
    // Usable only while the nearest row above that is not indented is ticked.
    bool indented = false;
    // An option of the character: it is written when the window closes, and sent to the server. All others are written
    // to the device at once.
    bool onServer = false;
    // Whether the row is offered on this platform. One that is not still takes part in saving.
    bool shown = true;
};

std::vector<SettingRow> getSettingRows();
