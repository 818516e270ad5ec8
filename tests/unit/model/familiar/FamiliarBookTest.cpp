/*
 * Checks the stats of a familiar, which are shares of a given total raised by boarded copies, and
 * where its bonuses come from.
 */
#include "model/familiar/FamiliarBook.h"

#include "../BookTest.h"
#include "model/npc/NPCBook.h"
#include "model/variable/VariableBook.h"

namespace {

using FamiliarBookTest = BookTest;

TEST_F(FamiliarBookTest, BoardedCopiesRaiseTheStatsInProportion) {
    read<VariableBook>("<variables><familiarStableBonus>0.125</familiarStableBonus></variables>");
    read<FamiliarBook>("<familiar id='1' powerMult='0.5' staminaMult='0.25' agilityMult='0.25'/><familiar id='2'/>");
    EXPECT_EQ(FamiliarBook::lookup(1)->getStats(1000), (CharacterStats{500, 250, 250}));
    // Three copies at 0.125 each give a factor of 1.375: 500 becomes 687.5 and 250 becomes 343.75,
    // and both are cut down to whole numbers.
    EXPECT_EQ(FamiliarBook::lookup(1)->getStats(1000, 3), (CharacterStats{687, 343, 343}));
    EXPECT_EQ(FamiliarBook::lookup(2)->getStats(1000, 3), CharacterStats());
}

TEST_F(FamiliarBookTest, OnlyAFamiliarWithoutBonusesTakesThoseOfItsEnemy) {
    // The familiars are read before the enemies, so the link to the wolf must not need the enemy
    // to exist yet.
    read<FamiliarBook>(
        "<familiar id='1' npc='Wolf'/><familiar id='2' npc='wolf'><modifier type='goldmult' value='2'/></familiar>");
    read<NPCBook>("<npc link='wolf'><modifier type='goldmult' value='1'/></npc>");
    EXPECT_EQ(FamiliarBook::lookup(1)->modifiers().at(0).value, 1);
    EXPECT_EQ(FamiliarBook::lookup(2)->modifiers().at(0).value, 2);
}

}  // namespace
