/*
 * Puts the numbers of triggers, abilities and daily quests into description texts. Each parser
 * replaces its numbered placeholders one after another, passing the text along, and hands the
 * result to parseString last. parseItemString chains the trigger and ability parsers over the same
 * text.
 */
#include "model/game/GameTexts.h"

#include <fmt/format.h>

#include "model/ability/AbilityActionRef.h"
#include "model/ability/AbilityRef.h"
#include "model/battle/BattleTriggerRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"

namespace Util {

namespace {

// With the name "value" and number 2 this replaces "#value2#".
std::string fill(std::string text, const char* name, int number, const std::string& value, bool color) {
    return fillPlaceholder(std::move(text), fmt::format("#{}{}#", name, number), color ? numberColor(value) : value);
}

// Equal ends collapse to one number: 10 and 10 give "10", 10 and 15 give "10-15".
std::string rangeText(Point range) {
    const std::string least = numberFormat(range.x);
    return range.x == range.y ? least : least + "-" + numberFormat(range.y);
}

}  // namespace

std::string parseTriggerString(std::string text, const std::vector<BattleTriggerRef>& triggers, bool color) {
    int number = 0;
    for (const BattleTriggerRef& trigger : triggers)
        text = fill(std::move(text), "perc", ++number, numberText(trigger.perc), color);
    return parseString(std::move(text));
}

std::string parseAbilityString(std::string text, const Ref<AbilityRef>& ability, int power, double bonus, bool color) {
    // This returns before parseString, so a caller that passes no ability gets the text back
    // without that step.
    if (!ability)
        return text;
    int number = 0;
    for (const AbilityActionRef& action : ability->actions) {
        // Every action takes a number, so the placeholders follow the position in the ability's
        // list, counted from 1.
        ++number;
        // The bonus becomes a factor: 0.25 is passed as 1.25.
        text = fill(std::move(text), "value", number, rangeText(action.getTotalValueRange(power, 1 + bonus)), color);
        // The stored pierce counts what comes on top of the first, so 0 is shown as 1.
        text = fill(std::move(text), "pierce", number, numberText(action.pierce + 1), color);
        text = fill(std::move(text), "random", number, numberText(action.random), color);
        text = fill(std::move(text), "bounces", number, numberText(action.bounces), color);
    }
    return parseString(std::move(text));
}

std::string parseItemString(std::string text, const GameModifiers& modifiers, int power, double bonus) {
    // The trigger step runs parseString even when the list is empty, so an item without an ability
    // still gets it once.
    text = parseTriggerString(std::move(text), GameModifier::getFirstTriggers(modifiers));
    return parseAbilityString(std::move(text), GameModifier::getFirstAbility(modifiers), power, bonus);
}

std::string parseDailyQuestString(std::string text, int amount) {
    return parseString(fillPlaceholder(std::move(text), "[value]", numberColor(numberFormat(amount))));
}

}  // namespace Util
