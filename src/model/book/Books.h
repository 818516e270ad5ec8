// All data tables of the game.
#pragma once

#include <string>
#include <vector>

class Books {
public:
    // Builds every book from the delivered documents, in dependency order.
    static void init();
    static void clear();

    // The names of those documents, in the same order.
    static std::vector<std::string> documents();
};
