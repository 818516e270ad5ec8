/*
 * Sorts three requesters by each order and compares the resulting names. Sorting runs downward by
 * the chosen value, and where two rows are equal in it their stats decide.
 */
#include "model/user/ContactOrder.h"
#include "server/CharacterConstants.h"

#include "../BookTest.h"

namespace {

using ContactOrder = BookTest;

// The time away is in milliseconds and goes into the profile through a message, as the server's
// constants name it; online is kept beside the profile.
Requester requester(const char* name, int level, int power, int agility, std::int64_t away, bool online = false) {
    using namespace ServerConstants;
    return {make<CharacterData>(Message()
                                    .put(CHARACTER_NAME, name)
                                    .put(CHARACTER_LEVEL, level)
                                    .put(CHARACTER_POWER, power)
                                    .put(CHARACTER_AGILITY, agility)
                                    .put(CHARACTER_LOGIN_MILLISECONDS, away)),
            online};
}

TEST_F(ContactOrder, RequestersDescendByTheChosenValueAndThenByTheirStats) {
    // Login puts the online Zed first despite the longest absence, then the shortest one. Anna and
    // bob share level 9, so power plus agility, 6 against 7, puts bob ahead; Zed and bob share
    // power 2, where 11 beats 7. Names compare by character code, in which "b" stands above "Z".
    const std::pair<Requester::Sort, const char*> cases[] = {{Requester::SORT_LOGIN, "Zed Anna bob "},
                                                             {Requester::SORT_LEVEL, "bob Anna Zed "},
                                                             {Requester::SORT_STATS, "Zed bob Anna "},
                                                             {Requester::SORT_POWER, "Anna Zed bob "},
                                                             {Requester::SORT_NAME, "bob Zed Anna "}};
    for (const auto& [order, expected] : cases) {
        // Built anew for each order, so no result depends on the sort before it.
        std::vector<Requester> rows{requester("Anna", 9, 6, 0, 60'000), requester("bob", 9, 2, 5, 120'000),
                                    requester("Zed", 3, 2, 9, 900'000, true)};
        Requester::sort(rows, order);
        std::string names;
        for (const Requester& row : rows)
            names += row.profile->name + " ";
        EXPECT_EQ(names, expected) << order;
    }
}

}  // namespace
