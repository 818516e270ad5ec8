// The words by which data tables name the types of something, each with the type's number.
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

// In any case; 0 for a word that is not among them.
int typeNumber(TypeNames names, std::string_view word);
