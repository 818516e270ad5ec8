// Fills the placeholders of descriptions with values from the data rows.
#pragma once

#include <string>

#include "model/game/GameModifier.h"

namespace Util {

// "#perc1#" is the chance of the first trigger, and so on.
std::string parseTriggerString(std::string text, const std::vector<BattleTriggerRef>& triggers, bool color = true);
// "#value1#", "#pierce1#", "#random1#" and "#bounces1#" belong to the first action of the ability, and so on. The bonus
// is a fraction that is added to everything. Without an ability the text stays as it is.
std::string parseAbilityString(std::string text, const Ref<AbilityRef>& ability, int power, double bonus,
                               bool color = true);
// An item's text names the first triggers and the first ability of its bonuses.
std::string parseItemString(std::string text, const GameModifiers& modifiers, int power, double bonus);
// "[value]" is how often a daily quest must be done.
std::string parseDailyQuestString(std::string text, int amount);

}  // namespace Util
