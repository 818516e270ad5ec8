/*
 * Reads typed bonuses from data rows, turns their values into display text and searches lists of
 * them. One include list yields the type numbers, the words of the data and the display forms, so
 * all three share one order. The description methods format through getTypeValueString, which
 * picks the form by type. The list searches take the bonuses in the order given, so the order of
 * the rows decides what counts as first.
 */
#include "model/game/GameModifier.h"

#include <cmath>

#include "model/battle/BattleTriggerRef.h"
#include "model/book/TypeNames.h"
#include "model/game/GameModifierTypes.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"

namespace {

constexpr TypeName NAMES[] = {
#define MODIFIER(NAME, WORD, FORM) {WORD, GameModifier::TYPE_##NAME},
#include "model/game/GameModifiers.inc"
#undef MODIFIER
};

// As it is stored; times 100; times 100 with the opposite sign.
enum Form { PLAIN, PERCENT, REVERSED };
// Indexed by type, which works because the enum is generated from the same entries in the same
// order.
constexpr Form FORMS[] = {
#define MODIFIER(NAME, WORD, FORM) FORM,
#include "model/game/GameModifiers.inc"
#undef MODIFIER
};

// A number outside the table is shown as it is stored instead of reading past the end of FORMS.
Form formOf(int type) {
    return type >= 0 && type < GameModifier::TYPE_COUNT ? FORMS[type] : PLAIN;
}

}  // namespace

GameModifier::GameModifier(const XMLReader& modifier)
    : type(getType(modifier["type"].written)),
      value(modifier["value"].real()),
      tooltip(modifier["tooltip"].flag(true)),
      tooltipFull(modifier["tooltipFull"].flag(true)),
      triggers(modifier.list<BattleTriggerRef>("trigger")) {}

GameModifier::GameModifier(const GameModifier& other) = default;
GameModifier& GameModifier::operator=(const GameModifier& other) = default;
GameModifier::~GameModifier() = default;

int GameModifier::getType(std::string_view name) {
    return typeNumber(NAMES, name);
}

std::string GameModifier::getTypeName(int type) {
    return numberedText(lang::MODIFIER_PREFIX, type, lang::MODIFIER_SUFFIX_NAME);
}

std::string GameModifier::getTypeValueString(int type, double value, bool colored, bool identifier) {
    const Form form = formOf(type);
    // The sign is dropped here and put back at the end, so that it stands outside the colour
    // marks.
    const double shown = std::fabs(value) * (form == PLAIN ? 1 : 100);
    std::string text = Util::numberFormat(Util::roundedValue(shown, 1000));
    if (colored)
        text = Util::numberColor(text);
    if (!identifier)
        return text;
    // The stored value decides the sign, not the rounded text. A PERCENT value of 0.125 becomes
    // +12.5, a REVERSED value of 0.1 becomes -10, and zero gets a plus.
    return ((form == REVERSED ? -value : value) < 0 ? "-" : "+") + text;
}

std::string GameModifier::getTypeDescriptionShort(int type, double value, bool colored) {
    // For these two types the number goes into the short text without a sign.
    const bool identifier = type != TYPE_LOOT_ROLLS && type != TYPE_POINT_MULT;
    return numberedText(lang::MODIFIER_PREFIX, type, lang::MODIFIER_SUFFIX_SHORT_DESC,
                        {getTypeValueString(type, value, colored, identifier)});
}

std::string GameModifier::getTypeDescriptionLong(int type, double value, bool colored) {
    // The long text is the other way round: only this type keeps its sign.
    const bool identifier = type == TYPE_TARGET_CHANGE;
    return numberedText(lang::MODIFIER_PREFIX, type, lang::MODIFIER_SUFFIX_LONG_DESC,
                        {getTypeValueString(type, value, colored, identifier)});
}

// Bonuses of one type add up and do not multiply: 0.1 and 0.05 give 0.15. Without a match the
// total is 0.
double GameModifier::getTypeTotal(const GameModifiers& modifiers, int type) {
    double total = 0;
    for (const GameModifier& modifier : modifiers)
        if (modifier.type == type)
            total += modifier.value;
    return total;
}

// Triggers without abilities are passed over, so the result may come from a later bonus than the
// one getFirstTriggers picks.
Ref<AbilityRef> GameModifier::getFirstAbility(const GameModifiers& modifiers) {
    for (const GameModifier& modifier : modifiers)
        for (const BattleTriggerRef& trigger : modifier.triggers)
            if (!trigger.abilities.empty())
                return trigger.abilities.front();
    return nullptr;
}

std::vector<BattleTriggerRef> GameModifier::getFirstTriggers(const GameModifiers& modifiers) {
    for (const GameModifier& modifier : modifiers)
        if (!modifier.triggers.empty())
            return modifier.triggers;
    return {};
}
