// All data tables of the game.
#pragma once

#include <string>
#include <vector>

class Books {
public:
    // Builds every book from the delivered documents, in the one order in which they may look each other up.
    static void init();
    static void clear();

    // The documents that they are built from, in that order.
    static std::vector<std::string> documents();
};
