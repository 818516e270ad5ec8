// Feeds a reader with damaged copies of good inputs. Those that lead the program to places where no other has been are
// damaged further, so the search finds its way in by itself.
#pragma once

#include <string>
#include <string_view>
#include <vector>

struct Fuzzer {
    const char* name;
    std::vector<std::string> (*goodInputs)();
    // Must come back from any input.
    void (*read)(std::string_view input);

    // What ends the program is kept in the file NAME.input.
    void run(int count) const;
};
