/*
 * Builds three small zones from XML and checks which places and zones open as a player completes
 * more. The zone documents are delivered to XMLBook before ZoneBook is read, since the zones name
 * them by file; they are cleared afterwards, so the zones have to hold what they need by then.
 * Each case turns lists of completions into a server message, makes a Zones object from it and
 * asks that for open places, stars and completed zones.
 */
#include "model/zone/Zones.h"

#include "../BookTest.h"
#include "model/xml/XMLBook.h"
#include "model/zone/ZoneBook.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"
#include "tests/unit/model/xml/Delivery.h"

using namespace ServerConstants;

namespace {

struct ZonesTest : BookTest {
    ZonesTest() {
        const std::string levels = "<difficulties><difficulty type='easy'/><difficulty type='Hard'/></difficulties>";
        const std::pair<const char*, std::string> documents[] = {
            {"Moor.xml", "<data><zone starter='true'><nodes><node id='1' repeatable='true'>" + levels +
                             "</node><node id='2' requiredNodes='1,99' completeZone='true'>" + levels +
                             "</node><node id='3' unlockNodes='1,2'/><node id='4' requiredStars='2' repeatable='true'/>"
                             "</nodes></zone></data>"},
            {"Fen.xml", "<data><zone requiredZones='1'/></data>"},
            {"Gap.xml", "<data><zone requiredZones='1,9'/></data>"},
        };
        XMLBook::fromMessage(delivery(documents, "<data/>"));
        read<ZoneBook>(
            "<difficulties><difficulty id='0' link='easy'/><difficulty id='1' link='hard'/></difficulties>"
            "<zones><zone id='1' xml='Moor.xml'/><zone id='2' xml='Fen.xml'/><zone id='3' xml='Gap.xml'/></zones>");
        XMLBook::clear();
    }

    // How often the places of the first zone are completed.
    static Zones after(const std::vector<int>& easy, const std::vector<int>& hard = {}) {
        // The position in completes is the id of the place, so the entry at 0 belongs to none.
        const auto entry = [](int difficulty, const std::vector<int>& completes) {
            return Message().put(ZONE_ID, 1).put(ZONE_DIFFICULTY, difficulty).put(ZONE_NODE_COMPLETES, completes);
        };
        // Difficulty 7 is not defined in the book, so its nine completions of place 2 must change
        // nothing.
        return Zones(Message().put(CHARACTER_ZONES, {entry(0, easy), entry(1, hard), entry(7, {0, 0, 9})}));
    }
};

TEST_F(ZonesTest, OpenWhatFollows) {
    // In the fourth case place 1 was done three times on easy and once on hard. That gives two
    // stars, one for each difficulty and not for each time, and so opens place 4, which requires
    // two. Place 1 itself stays open because it is repeatable.
    const struct {
        std::vector<int> easy, hard;
        // The places that are open.
        std::vector<int> unlocked;
        int stars;
        bool completed;
    } cases[] = {
        {{}, {}, {1}, 0, false},
        {{0, 1}, {}, {1, 2, 3}, 1, false},
        // Only the easiest completes a place.
        {{}, {0, 2}, {1}, 1, false},
        {{0, 3}, {0, 1}, {1, 2, 3, 4}, 2, false},
        // What is done once is closed, and gives no stars.
        {{0, 1, 1}, {0, 0, 1}, {1, 3}, 1, true},
    };
    for (const auto& [easy, hard, unlocked, stars, completed] : cases) {
        // Names the lists in a failure, as all cases fail on the same lines.
        SCOPED_TRACE(testing::PrintToString(easy) + testing::PrintToString(hard));
        const Zones zones = after(easy, hard);
        std::vector<int> open;
        // The ids 0 and 5 belong to no place and must read as locked.
        for (int node = 0; node < 6; ++node)
            if (zones.nodeIsUnlocked(1, node))
                open.push_back(node);
        EXPECT_EQ(open, unlocked);
        EXPECT_EQ(zones.getTotalStars(), stars);
        EXPECT_EQ(zones.zoneIsCompleted(1), completed);
        EXPECT_EQ(zones.zoneIsUnlocked(2), completed);
        // This zone also requires zone 9, which does not exist, so it stays locked even when zone
        // 1 is completed. The missing place 99, by contrast, does not hold place 2 back.
        EXPECT_FALSE(zones.zoneIsUnlocked(3));
        EXPECT_EQ(zones.getHighestCompletedZoneID(), completed ? 1 : 0);
    }
}

}  // namespace
