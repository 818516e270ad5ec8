/*
 * Checks how modifiers are read from XML, totalled and put into words for the player. Texts and
 * abilities go in through the fixture first, since descriptions and triggers are looked up there
 * by key or link. The parsed list then goes to the lookups and string functions, and their results
 * are compared literally, or after plainText where the markup does not matter.
 */
#include "model/game/GameModifier.h"

#include "../BookTest.h"
#include "model/ability/AbilityBook.h"
#include "model/battle/BattleTriggerRef.h"
#include "model/game/GameModifierTypes.h"
#include "model/game/GameTexts.h"
#include "runtime/text/Markup.h"

namespace {

using GameModifierTest = BookTest;

TEST_F(GameModifierTest, WritesValues) {
    // Type names match in any case. powermult is written as a percentage with up to three
    // decimals, so 0.123456 gives 12.346, while CritChance and Movement_Speed_Mult keep their
    // number as it is. For damagereceivebonus the sign is turned round: -0.1 reads as +10.
    const struct {
        const char* type;
        double value;
        const char* text;
    } cases[] = {
        {"CritChance", 2.5, "+^2.5^"},           {"critchance", 0, "+^0^"},
        {"powermult", 0.123456, "+^12.346^"},    {"powermult", 1234.5, "+^123,450^"},
        {"damagereceivebonus", -0.1, "+^10^"},   {"damagereceivebonus", 0.1, "-^10^"},
        {"Movement_Speed_Mult", -0.1, "-^0.1^"},
    };
    for (const auto& [type, value, text] : cases)
        EXPECT_EQ(GameModifier::getTypeValueString(GameModifier::getType(type), value), text) << type;
    // With both flags off the sign and the ^ marks go, which leaves a bare 5 of -5.
    EXPECT_EQ(GameModifier::getTypeValueString(GameModifier::TYPE_CRIT_CHANCE, -5, false, false), "5");
}

TEST_F(GameModifierTest, OnlySomeDescriptionsShowTheSign) {
    texts(
        "<s l='modifier_22_short_desc' t='#value1# rolls'/><s l='modifier_3_short_desc' t='#value1#% evade'/>"
        "<s l='modifier_24_long_desc' t='#value1# aim'/><s l='modifier_3_long_desc' t='Evades #value1#%'/>");
    // The sign depends on the type and on the length of the text: evade gets its plus in the short
    // text but loses its minus in the long one.
    EXPECT_EQ(GameModifier::getTypeDescriptionShort(GameModifier::TYPE_LOOT_ROLLS, 2, false), "2 rolls");
    EXPECT_EQ(GameModifier::getTypeDescriptionShort(GameModifier::TYPE_EVADE_CHANCE, 2, false), "+2% evade");
    EXPECT_EQ(GameModifier::getTypeDescriptionLong(GameModifier::TYPE_TARGET_CHANGE, -2, false), "-2 aim");
    EXPECT_EQ(GameModifier::getTypeDescriptionLong(GameModifier::TYPE_EVADE_CHANCE, -2, false), "Evades 2%");
}

TEST_F(GameModifierTest, ReadsGroupsFirstAndFindsWhatTheySetOff) {
    read<AbilityBook>(
        "<abilities link='both' links='BITE,howl, bite'/><abilities link='none' links='bark'/>"
        "<ability link='bite'/><ability link='Howl'/><ability link='howl'/>");
    const XMLDocument row(
        "<row><modifier type='goldmult' value='0.1'><trigger perc='5' abilities='both'/></modifier><modifiers>"
        "<modifier type='goldmult' value='0.05'/><modifier><trigger perc='2.5' abilities='Both'/></modifier>"
        "</modifiers></row>");
    const GameModifiers modifiers = GameModifier::parseXML(row.root());
    // The nested group comes before the modifier written directly in the row, so 0.1 ends up last
    // although it stands first.
    ASSERT_EQ(modifiers.size(), 3);
    EXPECT_EQ(modifiers[2].value, 0.1);
    EXPECT_DOUBLE_EQ(GameModifier::getTypeTotal(modifiers, GameModifier::TYPE_GOLD_MULT), 0.15);
    EXPECT_EQ(GameModifier::getFirstTriggers(modifiers)[0].perc, 2.5);
    EXPECT_EQ(log, "WARNING: Unable to locate abilities 'Both'\n");
    // Unlike types, group links are matched by case, so 'Both' finds nothing. The first trigger
    // therefore has no ability, and the search goes on to the trigger that names 'both'.
    EXPECT_EQ(GameModifier::getFirstAbility(modifiers), AbilityBook::lookup(0));
    EXPECT_EQ(AbilityBook::lookupAbilities("both"), (Abilities{AbilityBook::lookup(0), AbilityBook::lookup(1)}));
    EXPECT_TRUE(AbilityBook::lookupAbilities("none").empty());
}

TEST_F(GameModifierTest, TellsWhatItSetsOff) {
    read<AbilityBook>(
        "<abilities link='all' links='all'/><ability link='all'><action value='150'/>"
        "<action value='-80' spread='0.25' pierce='1' random='3' bounces='2'/><action value='150' spread='0'/>"
        "<action value='3'/></ability>");
    const XMLDocument row("<row><modifier><trigger perc='12.5' abilities='all'/></modifier></row>");
    const GameModifiers modifiers = GameModifier::parseXML(row.root());
    // With 200 as the base and 0.1 as the bonus, the first action gives 200 * 1.5 * 1.1 = 330, and
    // without a written spread a tenth to either side: 297-363. The second gives 176 with a
    // quarter to either side: 132-220. A pierce of 1 is shown as 2, and a placeholder without an
    // action stays as it is.
    const struct {
        const char *text, *result;
    } cases[] = {
        {"#perc1#% #value1#", "12.5% 297-363"},
        {"#VALUE2# #pierce2# #random2# #bounces2#", "132-220 2 3 2"},
        {"#value3#, #value4#, #value5#", "330, 6-7, #value5#"},
    };
    for (const auto& [text, result] : cases)
        EXPECT_EQ(plainText(Util::parseItemString(text, modifiers, 200, 0.1)), result) << text;
    EXPECT_EQ(Util::parseAbilityString("^#value1#^", nullptr, 200, 0.1), "^#value1#^");
    EXPECT_EQ(plainText(Util::parseDailyQuestString("Win [VALUE] battles", 1200)), "Win 1,200 battles");
}

}  // namespace
