/*
 * Checks the layout of the fishing bar, where zones of different size lie over the same centre,
 * and the numbering of the rows in the fishing shop.
 */
#include "model/fishing/FishingBook.h"

#include "../BookTest.h"
#include "model/bait/BaitBook.h"
#include "model/fishing/FishingShopBook.h"

namespace {

using FishingBookTest = BookTest;

TEST_F(FishingBookTest, TheInnerZoneWinsWhereItsRingOverlapsIt) {
    read<FishingBook>(
        "<bars><bar link='Easy'><chance size='0.5'/><chance size='1'/><chance size='0.2'/></bar></bars>"
        "<items><item bar='easy'/><item bar='none'/></items>");
    EXPECT_FALSE(FishingBook::lookup(1)->barRef);
    const std::vector<FishingBarRef::Piece> pieces = FishingBook::lookup(0)->barRef->getPieces(100);
    // On a bar of 100 the sizes 0.2, 0.5 and 1 reach 10, 25 and 50 to either side, edges included.
    // The first piece that contains the position counts, so smaller zones must win over larger
    // ones; at 51 there is none.
    for (const auto& [position, zone] : {std::pair{0, 2}, {10, 2}, {11, 0}, {25, 0}, {26, 1}, {50, 1}, {51, -1}})
        for (const int side : {-1, 1}) {
            const auto hit = std::ranges::find_if(
                pieces, [at = side * position](const FishingBarRef::Piece& piece) { return piece.contains(at); });
            EXPECT_EQ(hit == pieces.end() ? -1 : hit->chance.id, zone) << side * position;
        }
}

TEST_F(FishingBookTest, TheShopCountsItsRowsOverAllTabsAndThoseThatItLeavesOut) {
    read<BaitBook>("<bait id='1'/>");
    read<FishingShopBook>(
        "<tabs><tab><item type='bait' id='1'/><item type='bait' id='9'/></tab>"
        "<tab><item type='bait' id='1'/></tab></tabs>");
    EXPECT_EQ(FishingShopBook::tabs()[0].items.size(), 1u);
    // The row for bait 9, which does not exist, is left out but keeps its number 1, so the first
    // row of the second tab is 2.
    EXPECT_EQ(FishingShopBook::tabs()[1].items[0].id, 2);
}

}  // namespace
