// The commands that can be typed into a chat box after a slash.
#pragma once

#include <string>

struct ChatCommands {
    enum Id : int { NONE = -1, HELP, CLEAR, PROFILE, TIME };

    // Takes a word in lower case.
    static Id getCommand(std::string_view word);
    // All commands with their descriptions, one to a line, as HTML.
    static std::string getHelp();
};
