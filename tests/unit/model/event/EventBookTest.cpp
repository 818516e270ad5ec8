// The schedule of timed events and their brackets of rewards.

#include <gtest/gtest.h>

#include "model/date/ServerClock.h"
#include "model/event/PvPEventBook.h"
#include "model/utility/Times.h"

namespace {

class EventSchedule : public testing::Test {
protected:
    void SetUp() override { PvPEventBook::init(_document.root()); }
    void TearDown() override {
        PvPEventBook::init(XMLReader());
        ServerClock::reset();
    }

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
        int current, next, previous, latest;
    } CASES[] = {{"2030/01/01", 0, 2, 0, 5},
                 {"2030/01/06", 1, 3, 0, 1},
                 {"2030/01/11", 2, 3, 1, 1},
                 {"2030/01/15", 0, 3, 2, 1},
                 {"2030/02/01", 0, 0, 3, 3}};
    const auto id = [](const Ref<PvPEventRef>& event) { return event ? event->id : 0; };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.now);
        ServerClock::set(*Util::parseDate(each.now));
        EXPECT_EQ(id(PvPEventBook::getCurrentEventRef()), each.current);
        EXPECT_EQ(id(PvPEventBook::getNextEventRef()), each.next);
        EXPECT_EQ(id(PvPEventBook::getPreviousEventRef()), each.previous);
        EXPECT_EQ(id(PvPEventBook::getSortedEvents().front()), each.latest);
    }
}

TEST_F(EventSchedule, PaysByTheFirstBracketThatHoldsTheValue) {
    const EventRewards& ranks = *PvPEventBook::lookup(1)->rankRewards;
    EXPECT_FALSE(ranks.getRewardRef(0));
    EXPECT_EQ(ranks.getRewardRef(3), &ranks.rewards[1]);
    EXPECT_EQ(ranks.getRewardRef(1'000'000), &ranks.rewards[2]);
    EXPECT_FALSE(PvPEventBook::lookup(1)->pointRewards);
}
