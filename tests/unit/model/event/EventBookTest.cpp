// The schedule of timed events and their rows: rewards, costs, rankings and tiers.

#include <gtest/gtest.h>

#include "model/date/ServerClock.h"
#include "model/event/InvasionEventBook.h"
#include "model/event/PvPEventBook.h"
#include "model/event/RiftEventBook.h"
#include "model/utility/Times.h"

namespace {

// Loads the same five events before each test and empties the book afterwards, since both the book
// and the server clock are shared by all tests.
class EventSchedule : public testing::Test {
protected:
    void SetUp() override { PvPEventBook::init(_document.root()); }
    void TearDown() override {
        PvPEventBook::init(XMLReader());
        ServerClock::resetDate();
    }

    // Event 1 runs wholly within event 2, events 3 and 4 share their dates, and event 5 has dates
    // that cannot be read. The brackets for ranks overlap on purpose at 3.
    const XMLDocument _document{R"(<data><events>
        <event id="1" startDate="2030/01/05" endDate="2030/01/10">
          <rewards><ranks><reward min="1" max="1"/><reward min="2" max="3"/><reward min="3"/></ranks></rewards>
        </event>
        <event id="2" startDate="2030/01/02" endDate="2030/01/12"/>
        <event id="3" startDate="2030/01/20" endDate="2030/01/25"/>
        <event id="4" startDate="2030/01/20" endDate="2030/01/25"/>
        <event id="5" startDate="never" endDate="never"/>
    </events></data>)"};
};

}  // namespace

TEST_F(EventSchedule, KnowsWhatRunsWhatComesAndWhatWas) {
    const struct {
        const char* now;
        // Ids of the events expected, with 0 for none. On January 6 both 1 and 2 are running and
        // 1, which began later, is current; on the 11th it is over, so 2 takes its place and 1
        // becomes the previous one. Events 3 and 4 tie, and the first listed is chosen, both as
        // next and as previous.
        int current, next, previous, latest;
    } CASES[] = {{"2030/01/01", 0, 2, 0, 5},
                 {"2030/01/06", 1, 3, 0, 1},
                 {"2030/01/11", 2, 3, 1, 1},
                 {"2030/01/15", 0, 3, 2, 1},
                 {"2030/02/01", 0, 0, 3, 3}};
    const auto id = [](const Ref<PvPEventRef>& event) { return event ? event->id : 0; };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.now);
        ServerClock::setDate(*Util::parseDate(each.now));
        EXPECT_EQ(id(PvPEventBook::getCurrentEventRef()), each.current);
        EXPECT_EQ(id(PvPEventBook::getNextEventRef()), each.next);
        EXPECT_EQ(id(PvPEventBook::getPreviousEventRef()), each.previous);
        // The front of the list is the event that started last. Event 5 gets there only on January
        // 1, when none of the dated ones has begun.
        EXPECT_EQ(id(PvPEventBook::getSortedEvents().front()), each.latest);
    }
}

TEST_F(EventSchedule, MarksEveryBracketThatHoldsTheValue) {
    const std::vector<EventRewardRef>& ranks = PvPEventBook::lookup(1)->rankRewards->rewards;
    const auto countFor = [&](int rank) {
        return std::ranges::count_if(ranks, [=](const EventRewardRef& bracket) { return bracket.contains(rank); });
    };
    EXPECT_EQ(countFor(0), 0);
    // Rank 3 lies in the bracket from 2 to 3 and in the open one from 3 on, and both must say so.
    EXPECT_EQ(countFor(3), 2);
    EXPECT_EQ(countFor(1'000'000), 1) << "the last has no end";
    EXPECT_FALSE(PvPEventBook::lookup(1)->pointRewards);
}

TEST(EventRows, OfferTheBonusesWhoseIdsLieBelowTheirCountAtAMultipleOfTheCost) {
    // Bonus 4 is not below the number of bonuses, so it is left out. Of the two rows with id 2 the
    // first counts, with multiplier 5.
    const XMLDocument document(R"(<data>
        <events><event id="1" tokens="2"/></events>
        <bonus id="0" multiplier="2000000000"/>
        <bonuses><bonus id="4" multiplier="9"/><bonus id="2" multiplier="5"/><bonus id="2" multiplier="7"/></bonuses>
    </data>)");
    RiftEventBook::init(document.root());
    std::vector<int> costs{RiftEventBook::lookup(1)->getCost()};
    for (const CurrencyBonusRef& bonus : EventBook::getOfferedBonuses(EventRef::EVENT_TYPE_RIFT))
        costs.push_back(RiftEventBook::lookup(1)->getCost(&bonus));
    // The plain cost is 2 and bonus 2 makes it 10. Bonus 0 would make it 4,000,000,000, which no
    // longer fits an int, so the cost stops at the largest one.
    EXPECT_EQ(costs, (std::vector{2, std::numeric_limits<int>::max(), 10}));
    RiftEventBook::init(XMLReader());
    EXPECT_TRUE(EventBook::getOfferedBonuses(EventRef::EVENT_TYPE_RIFT).empty());
}

TEST(EventRows, ShowTheValueThatTheyRankByInTheirOwnUnit) {
    // The two texts are the value the event ranks by and the other one, made from a rank of 12,345
    // and 1,234,567 points. A divider applies to the fishing events but not to the rift, and a
    // divider of 0 leaves the number whole. The fishing rows name no type and rank by the first
    // value.
    const struct {
        EventRef::Type type;
        const char *row, *ranked, *other;
    } CASES[] = {{EventRef::EVENT_TYPE_RIFT, R"(<event type="POINTS" divider="100"/>)", "1,234,567", "12,345"},
                 {EventRef::EVENT_TYPE_RIFT, R"(<event type="rank"/>)", "12,345", "1,234,567"},
                 {EventRef::EVENT_TYPE_GVE, R"(<event type="highest"/>)", "1,234,567", "12,345"},
                 {EventRef::EVENT_TYPE_FISHING, R"(<event divider="1000"/>)", "12.345", "1,234.567"},
                 {EventRef::EVENT_TYPE_FISHING, R"(<event divider="0"/>)", "12,345", "1,234,567"}};
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.row);
        const Ref<EventRef> event = make<EventRef>(each.type, 1, XMLDocument(each.row).root());
        EXPECT_EQ(event->formatValue(event->getCurrentValue(12'345, 1'234'567)), each.ranked);
        EXPECT_EQ(event->formatValue(event->getAltValue(12'345, 1'234'567)), each.other);
    }
}

TEST(EventRows, ADifficultyBelowAllTiersBelongsToTheFirst) {
    // The tiers are out of order on purpose: the one chosen has the highest difficulty that is not
    // above the value asked for. So 49 still gives tier 1 and 50 already gives tier 3, while a
    // value of 1, below them all, falls back to tier 1.
    const XMLDocument document(R"(<data><tiers>
        <tier id="5" difficulty="100"/><tier id="1" difficulty="10"/><tier id="3" difficulty="50"/><tier id="-1"/>
    </tiers></data>)");
    RiftEventBook::init(document.root());
    for (const auto& [difficulty, tier] : {std::pair{1, 1}, {49, 1}, {50, 3}, {99, 3}, {100, 5}})
        EXPECT_EQ(RiftEventBook::getDifficultyTier(difficulty)->id, tier) << difficulty;
    RiftEventBook::init(XMLReader());
    EXPECT_FALSE(RiftEventBook::getDifficultyTier(1));
}

TEST(EventRows, CommunityPointsReachTheFirstOfTheHighestTiers) {
    const XMLDocument document(R"(<event>
        <tier id="1" points="5000000000"/><tier id="2" points="100"/><tier id="3" points="100"/>
    </event>)");
    const Ref<InvasionEventRef> event = make<InvasionEventRef>(1, document.root());
    EXPECT_FALSE(event->getFirstTierRef());
    // One point short of 5,000,000,000, a number too large for 32 bits, tiers 2 and 3 are both
    // reached at 100 points, and the one listed first is taken.
    EXPECT_EQ(event->getTierRef(4'999'999'999)->id, 2);
    EXPECT_EQ(event->getTierRef(5'000'000'000)->id, 1);
}
