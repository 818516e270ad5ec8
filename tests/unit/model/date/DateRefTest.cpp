/*
 * Checks that a date range is active only after its start and before its end, with neither instant
 * included.
 */
#include "model/date/DateRef.h"

#include <gtest/gtest.h>

#include "model/date/ServerClock.h"
#include "model/xml/XMLDocument.h"
#include "runtime/time/RunClock.h"

TEST(DateRef, IsActiveStrictlyBetweenItsDates) {
    const XMLDocument document(
        "<data><day startDate='2024/03/07 00:00:00 GMT' endDate='2024/03/08 00:00:00 GMT'/>"
        "<half startDate='2024/03/07'/><malformed startDate='2024-03-07' endDate='2099/03/08'/></data>");
    const XMLReader data = document.root();
    const DateRef day(data.child("day"));

    RunClock::step(0);
    ServerClock::setDate(std::int64_t(day.startDate));
    EXPECT_FALSE(day.getActive());
    RunClock::step(1);
    EXPECT_TRUE(day.getActive());
    EXPECT_EQ(day.getMillisecondsUntilStart(), -1);
    // Together with the single millisecond before, this makes 86,400,000, exactly one day, so the
    // clock stands on the end date.
    RunClock::step(86'399'999);
    EXPECT_EQ(day.getMillisecondsUntilEnd(), 0);
    EXPECT_FALSE(day.getActive());

    // A missing date gives no range at all, while a date in the wrong format gives one that is not
    // active.
    EXPECT_FALSE(DateRef::fromXML(data.child("half")));
    EXPECT_FALSE(DateRef(data.child("half")).getActive());
    EXPECT_FALSE(DateRef::fromXML(data.child("malformed"))->getActive());
    ServerClock::resetDate();
    RunClock::reset();
}
