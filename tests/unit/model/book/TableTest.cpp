/*
 * Checks how a Book finds its rows under each of its four storage kinds, and what becomes of
 * duplicates, gaps and ids out of range. One set of awkward rows goes through each kind, and the
 * `value` of a found row tells which of several rivals won. The rows are static to each kind of
 * table, so Things fills them when built and empties them when destroyed.
 */
#include <gtest/gtest.h>

#include "model/book/Book.h"
#include "model/xml/XMLDocument.h"

namespace {

struct Thing : Object {
    Thing(int id, const XMLReader& row) : id(id), link(row["link"].text()), value(row["value"].integer()) {}
    const int id;
    const std::string link;
    const int value;
};

template <Storage STORAGE>
struct Things : Book<Thing, STORAGE, "thing"> {
    explicit Things(const char* rows) { Things::init(XMLDocument(rows).root()); }
    ~Things() { Things::init(XMLReader()); }
};

// No row in these tests has the value -1, so it can stand for a lookup that found nothing.
int valueOf(const Ref<Thing>& thing) {
    return thing ? thing->value : -1;
}

TEST(Table, EachStorageFindsItsRows) {
    // The ids 2 and 2 clash, as do the links "Lamp" and "LAMP", which differ only in case. The
    // `other` element must not be taken for a row.
    const char* rows = R"(<data>
        <thing id="2" link="Lamp" value="10"/>
        <other id="0"/>
        <thing id="5" link="moth" value="11"/>
        <thing id="2" link="LAMP" value="12"/>
        <thing id="-1" value="13"/>
        <thing id="2000000000" value="14"/>
    </data>)";
    {
        std::string log;
        setLogSink([&log](const std::string& line) { log += line + "\n"; });
        Things<BY_ID> things(rows);
        setLogSink(nullptr);
        EXPECT_EQ(log, "WARNING: No place for row -1 of 'thing'\nWARNING: No place for row 2000000000 of 'thing'\n");
        // The size is the highest id that was placed plus one, 5 + 1, and the unused ids between
        // are empty places. Of the two rows with id 2 the later one stays.
        EXPECT_EQ(things.size(), 6);
        EXPECT_EQ(valueOf(things.lookup(2)), 12);
        EXPECT_EQ(valueOf(things.lookupLink("lamp")), 12);
        EXPECT_EQ(valueOf(things.lookup(5)), 11);
        for (int none : {-1, 0, 3, 6, 2000000000})
            EXPECT_FALSE(things.lookup(none)) << none;
    }
    {
        Things<BY_POSITION> things(rows);
        // Five `thing` elements are counted from 0, whatever their ids. Position 2 is the third of
        // them, which happens to have the id 2 as well. A link finds the first row that has it,
        // here 10.
        EXPECT_EQ(things.size(), 5);
        EXPECT_EQ(valueOf(things.lookup(2)), 12);
        EXPECT_EQ(things.lookup(2)->id, 2);
        EXPECT_EQ(valueOf(things.lookupLink("lamp")), 10);
        EXPECT_FALSE(things.lookupLink(""));
    }
    {
        Things<LISTED> things(rows);
        // Here the first of two equal ids wins, and -1 is an id like any other.
        EXPECT_EQ(valueOf(things.lookup(2)), 10);
        EXPECT_EQ(valueOf(things.lookup(-1)), 13);
    }
    {
        Things<BY_LINK> things(rows);
        EXPECT_EQ(things.size(), 5);
        EXPECT_EQ(valueOf(things.lookup("lAmP")), 12);
        // The number is a position here, not the row's id: 1 is the moth, whose id is 5. Position
        // 0 finds nothing, since the later "LAMP" took over the link of the row there.
        EXPECT_EQ(valueOf(things.lookupID(1)), 11);
        EXPECT_FALSE(things.lookupID(0));
        EXPECT_FALSE(things.lookup(""));
    }
}

// The first row with id 1 had the link lamp, but the moth row replaced it. Of the ids 3 and 4 that
// are left, the lower wins, though 4 came first.
TEST(Table, ALinkFindsTheLowestIdThatStillHasIt) {
    Things<BY_ID> things(
        "<data><thing id='4' link='lamp' value='4'/><thing id='1' link='lamp'/><thing id='3' link='lamp' value='3'/>"
        "<thing id='1' link='moth' value='1'/></data>");
    EXPECT_EQ(valueOf(things.lookupLink("lamp")), 3);
    EXPECT_EQ(valueOf(things.lookupLink("moth")), 1);
}

// `kept` holds a reference of its own, so the row lives on after the table is emptied and the turn
// has ended.
TEST(Table, ARowOutlivesItsTable) {
    Things<BY_ID> things(R"(<data><thing id="1" value="7"/></data>)");
    Ref<Thing> kept = things.lookup(1);
    Things<BY_ID>::init(XMLReader());
    Turn::end();
    EXPECT_EQ(things.size(), 0);
    EXPECT_EQ(kept->value, 7);
}

}  // namespace
