#include "model/book/TypeNames.h"

#include <algorithm>

#include "model/utility/Parse.h"

int typeNumber(TypeNames names, std::string_view word) {
    const auto found =
        std::ranges::find_if(names, [word](const TypeName& name) { return Util::isWord(word, name.word); });
    return found == names.end() ? 0 : found->number;
}
