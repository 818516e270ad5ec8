// Maps the type names that data tables use to their numbers.
//
//   constexpr TypeName NAMES[] = {{"throne", GUILD_ITEM_TYPE_THRONE}, {"leftroom", GUILD_ITEM_TYPE_LEFT_ROOM}};
#pragma once

#include <span>
#include <string_view>

struct TypeName {
    std::string_view word;
    int number;
};
using TypeNames = std::span<const TypeName>;

// Ignores case; returns 0 for an unknown word.
int typeNumber(TypeNames names, std::string_view word);
