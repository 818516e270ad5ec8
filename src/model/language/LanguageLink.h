// The texts whose keys are built around a number, such as the name of each type of item.
#pragma once

#include "model/language/TextKey.h"

namespace LanguageLink {

// Each constant holds the fixed text on either side of a number: 12 between "modifier_" and
// "_name" gives the key "modifier_12_name". The underscores next to the number belong to these
// pieces.
inline constexpr NumberedTextKey MODIFIER_NAME{"modifier_", "_name"};
inline constexpr NumberedTextKey MODIFIER_SHORT_DESC{"modifier_", "_short_desc"};
inline constexpr NumberedTextKey MODIFIER_LONG_DESC{"modifier_", "_long_desc"};
inline constexpr NumberedTextKey PLATFORM_NAME{"platform_", "_name"};
inline constexpr NumberedTextKey TUTORIAL_DESC{"tutorial_", "_desc"};
inline constexpr NumberedTextKey CONSUMABLE_TYPE_NAME{"consumable_type_", "_name"};
inline constexpr NumberedTextKey DAY_NAME{"day_", "_name"};
// The singular and the plural are separate texts under one prefix: type 3 has "item_type_3_name"
// and "item_type_3_plural_name".
inline constexpr NumberedTextKey ITEM_TYPE_NAME{"item_type_", "_name"};
inline constexpr NumberedTextKey ITEM_TYPE_PLURAL_NAME{"item_type_", "_plural_name"};
inline constexpr NumberedTextKey EQUIPMENT_TYPE_NAME{"equipment_type_", "_name"};
inline constexpr NumberedTextKey EQUIPMENT_TYPE_PLURAL_NAME{"equipment_type_", "_plural_name"};
inline constexpr NumberedTextKey RUNE_TYPE_NAME{"rune_type_", "_name"};
inline constexpr NumberedTextKey SERVICE_TYPE_NAME{"service_type_", "_name"};
// The longer prefix keeps these numbers apart from those of ITEM_TYPE_NAME: 2 gives
// "guild_item_type_2_name" here and "item_type_2_name" there.
inline constexpr NumberedTextKey GUILD_ITEM_TYPE_NAME{"guild_item_type_", "_name"};
inline constexpr NumberedTextKey EVENT_TYPE_NAME{"event_type_", "_name"};
inline constexpr NumberedTextKey EVENT_TYPE_SHORT_NAME{"event_type_", "_short_name"};
inline constexpr NumberedTextKey GUILD_RANK_NAME{"guild_rank_", "_name"};
inline constexpr NumberedTextKey ERROR_CODE_DESC{"error_code_", "_desc"};

}  // namespace LanguageLink

namespace lang = LanguageLink;
