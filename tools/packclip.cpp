// Packs art into the files that a content host serves.
//
//   packclip RECIPE TARGET-FOLDER ART-FOLDER ...

#include <cstdio>
#include <exception>

#include "runtime/storage/Storage.h"
#include "tools/packer/Recipe.h"

int main(int count, char** words) try {
    if (count < 4) {
        std::fprintf(stderr, "usage: packclip RECIPE TARGET-FOLDER ART-FOLDER ...\n");
        return 2;
    }
    const std::optional<std::string> recipe = readFile(words[1]);
    if (!recipe) {
        std::fprintf(stderr, "packclip: there is no %s\n", words[1]);
        return 1;
    }
    carryOut(*recipe, ArtFolder({words + 3, words + count}), words[2]);
} catch (const std::exception& fault) {
    std::fprintf(stderr, "packclip: %s\n", fault.what());
    return 1;
}
