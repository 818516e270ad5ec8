/*
 * Checks how dungeons resolve their links to encounters and how a map path is turned into evenly
 * spaced marks.
 */
#include "model/dungeon/DungeonBook.h"

#include "../BookTest.h"
#include "model/encounter/EncounterBook.h"
#include "model/zone/MapRef.h"

namespace {

using DungeonBookTest = BookTest;

TEST_F(DungeonBookTest, KeepsTheCaseOfItsLinksAndThePlacesOfUnknownEnemies) {
    read<EncounterBook>("<encounter link='Rats'/><encounter link='king'/>");
    read<DungeonBook>(
        "<treasure locked='1'/><treasure locked='TRUE' collision='no'/><dungeon link='cave'/>"
        "<dungeon link='Cave'><enemies><enemy encounter='gone'/><enemy encounter='rats'/></enemies>"
        "<boss encounter='rats'/><boss encounter='king'/></dungeon>");
    // Dungeon links differ by case, so 'cave' and 'Cave' are two rows; encounter links do not, so
    // 'rats' finds 'Rats'.
    EXPECT_FALSE(DungeonBook::lookupLink("CAVE"));
    const Ref<DungeonRef> cave = DungeonBook::lookupLink("Cave");
    ASSERT_EQ(cave->id, 1);
    // The unknown enemy leaves an empty place, which keeps the rats at index 1. An index past the
    // end is empty too.
    EXPECT_FALSE(cave->getEnemy(0));
    EXPECT_EQ(cave->getEnemy(1)->link, "Rats");
    EXPECT_FALSE(cave->getEnemy(2));
    EXPECT_EQ(cave->boss->link, "king");
    // Only the word counts as true, in either case: '1' leaves the treasure unlocked.
    EXPECT_FALSE(DungeonBook::lookupTreasure(0)->locked);
    EXPECT_TRUE(DungeonBook::lookupTreasure(1)->locked && DungeonBook::lookupTreasure(1)->collision);
}

// On the line of length 40 the marks stand 18 apart and the last 4 stay bare. A path too short for
// a second mark gets none, not even at its start.
TEST(ZoneNodePathRef, SpacesItsMarksAlongTheWholeLine) {
    const std::pair<std::string, std::vector<Point>> cases[] = {
        {"0:0,40:0", {{0, 0}, {18, 0}, {36, 0}}},
        // Around a corner the distance is measured in a straight line, and a piece without a point is skipped.
        {"0:0,10:0,,10:30", {{0, 0}, {10, 16}}},
        {"5:5", {}},
        {"0:0,1:0,2:0", {}},
    };
    for (const auto& [points, marks] : cases)
        EXPECT_EQ(ZoneNodePathRef(XMLDocument("<path points='" + points + "'/>").root()).getTilePositions(), marks)
            << points;
}

}  // namespace
