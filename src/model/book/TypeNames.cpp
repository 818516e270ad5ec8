/*
 * Turns a type word from the data tables into its number with a linear search, so the first of two
 * equal words wins.
 */
#include "model/book/TypeNames.h"

#include <algorithm>

#include "model/utility/Parse.h"
#include "runtime/platform/Log.h"

int typeNumber(TypeNames names, std::string_view word) {
    const auto found =
        std::ranges::find_if(names, [word](const TypeName& name) { return Util::isWord(word, name.word); });
    if (found != names.end())
        return found->number;
    // An empty word and "none" are accepted ways to name no type, so they give 0 without a
    // warning.
    if (!word.empty() && !Util::isWord(word, "none"))
        warn("The data tables name an unknown type '" + std::string(word) + "'");
    return 0;
}
