/*
 * Reads raids from XML and checks what a row takes from outside itself: a promotion from the rows
 * before it, and the IDs and order of its difficulties from ZoneBook.
 */
#include "model/raid/RaidBook.h"

#include "../BookTest.h"
#include "model/zone/ZoneBook.h"

namespace {

using RaidBookTest = BookTest;

TEST_F(RaidBookTest, ARowWithoutAPromotionTakesTheLatestOneInTheDocument) {
    // Document order counts here, not the ID: 5 comes before any promotion and has none, 3 keeps
    // the last of its two, and 1 shares that very object.
    read<RaidBook>(
        "<raid id='5'/><raid id='3'><promo asset='a.png'/><promo asset='b.png'/></raid><raid id='1'/>"
        "<raid id='2'><promo asset='c.png'/></raid>");
    EXPECT_FALSE(RaidBook::lookup(5)->promoRef);
    EXPECT_TRUE(RaidBook::lookup(3)->promoRef->url.ends_with("b.png"));
    EXPECT_EQ(RaidBook::lookup(1)->promoRef, RaidBook::lookup(3)->promoRef);
    EXPECT_TRUE(RaidBook::lookup(2)->promoRef->url.ends_with("c.png"));
}

TEST_F(RaidBookTest, DifficultiesStandInTheOrderOfTheZoneMapWithoutTheUnknownOnes) {
    // These links give easy the ID 0 and hard the ID 2, so the zones are read before the raid.
    read<ZoneBook>("<difficulties><difficulty id='0' link='easy'/><difficulty id='2' link='hard'/></difficulties>");
    read<RaidBook>(
        "<raid id='1'><difficulties><difficulty type='HARD' shards='9'/><difficulty type='odd' shards='8'/>"
        "</difficulties><difficulties><difficulty type='easy' shards='1'/><difficulty type='hard' shards='3'/>"
        "</difficulties></raid>");
    std::vector<std::pair<int, int>> shards;
    for (const auto& [id, entry] : RaidBook::lookup(1)->difficulties)
        shards.emplace_back(id, entry->shards);
    // For hard the 3 of the later block stands, not the 9. The unknown "odd" is left out and named
    // in the log.
    EXPECT_EQ(shards, (std::vector<std::pair<int, int>>{{0, 1}, {2, 3}}));
    EXPECT_NE(log.find("'odd'"), std::string::npos);
}

}  // namespace
