// Feeds a reader with mutated copies of good inputs. Inputs that reach new code are kept and mutated further.
#pragma once

#include <string>
#include <string_view>
#include <vector>

struct Fuzzer {
    const char* name;
    std::vector<std::string> (*goodInputs)();
    // The reader must return for any input.
    void (*read)(std::string_view input);

    // An input that crashes the program is saved as NAME.input.
    void run(int count) const;
};
