// One line of a chat box: HTML that the game wrote, followed by plain text that a player wrote.
#pragma once

#include <string>

struct ChatText {
    // Replaces line breaks and control characters by blanks, so that no text can pose as a further line.
    static std::string oneLine(std::string_view text);

    std::string html, text = {};
};
