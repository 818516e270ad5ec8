// The keys of every text that the code asks for. Keys in data rows and messages come on top.
#pragma once

#include <string>

struct LanguageLink {
#define LINK(NAME, KEY) static constexpr const char* NAME = KEY;
#include "model/language/LanguageLinks.inc"
#undef LINK

    // Parts of keys that are made around a number, such as modifier_12_name.
    static constexpr const char* MODIFIER_PREFIX = "modifier_";
    static constexpr const char* MODIFIER_SUFFIX_NAME = "_name";
    static constexpr const char* MODIFIER_SUFFIX_SHORT_DESC = "_short_desc";
    static constexpr const char* MODIFIER_SUFFIX_LONG_DESC = "_long_desc";
    static constexpr const char* PLATFORM_PREFIX = "platform_";
    static constexpr const char* PLATFORM_SUFFIX_NAME = "_name";
    static constexpr const char* TUTORIAL_PREFIX = "tutorial_";
    static constexpr const char* TUTORIAL_SUFFIX_DESC = "_desc";
    static constexpr const char* CONSUMABLE_TYPE_PREFIX = "consumable_type_";
    static constexpr const char* CONSUMABLE_TYPE_SUFFIX_NAME = "_name";
    static constexpr const char* DAY_PREFIX = "day_";
    static constexpr const char* DAY_SUFFIX_NAME = "_name";
    static constexpr const char* ITEM_TYPE_PREFIX = "item_type_";
    static constexpr const char* ITEM_TYPE_SUFFIX_NAME = "_name";
    static constexpr const char* ITEM_TYPE_SUFFIX_PLURAL_NAME = "_plural_name";
    static constexpr const char* EQUIPMENT_TYPE_PREFIX = "equipment_type_";
    static constexpr const char* EQUIPMENT_TYPE_SUFFIX_NAME = "_name";
    static constexpr const char* EQUIPMENT_TYPE_SUFFIX_PLURAL_NAME = "_plural_name";
    static constexpr const char* RUNE_TYPE_PREFIX = "rune_type_";
    static constexpr const char* RUNE_TYPE_SUFFIX_NAME = "_name";
    static constexpr const char* SERVICE_TYPE_PREFIX = "service_type_";
    static constexpr const char* SERVICE_TYPE_SUFFIX_NAME = "_name";
    static constexpr const char* GUILD_ITEM_TYPE_PREFIX = "guild_item_type_";
    static constexpr const char* GUILD_ITEM_TYPE_SUFFIX_NAME = "_name";
    static constexpr const char* EVENT_TYPE_PREFIX = "event_type_";
    static constexpr const char* EVENT_TYPE_SUFFIX_NAME = "_name";
    static constexpr const char* EVENT_TYPE_SUFFIX_SHORT_NAME = "_short_name";
    static constexpr const char* GUILD_RANK_PREFIX = "guild_rank_";
    static constexpr const char* GUILD_RANK_SUFFIX_NAME = "_name";
    static constexpr const char* ERROR_CODE_PREFIX = "error_code_";
    static constexpr const char* ERROR_CODE_SUFFIX_DESC = "_desc";

    static std::string compose(const char* prefix, int number, const char* suffix) {
        return prefix + std::to_string(number) + suffix;
    }
};
