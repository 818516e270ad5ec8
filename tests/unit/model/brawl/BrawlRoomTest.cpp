/*
 * Checks how a brawl room is read from a message and how it takes over a later one. The fixture
 * fills the brawl book with one tier and two difficulties, and room() builds a room from a short
 * text of message fields. One test goes through valid and broken records, the other follows a room
 * through a change of leader.
 */
#include "model/brawl/BrawlRoom.h"

#include "../BookTest.h"
#include "runtime/net/MessageText.h"

namespace {

struct BrawlRoomTest : BookTest {
    BrawlRoomTest() {
        // The tier's positions are unlike the difficulties' ids on purpose: wild is at position 0
        // but has the id 3. "odd" has no difficulty of its own.
        read<BrawlBook>(
            "<brawls><brawl id='1'><tier id='2'><difficulty link='WILD'/><difficulty link='odd'/>"
            "<difficulty link='easy'/></tier></brawl></brawls><difficulties>"
            "<difficulty id='0' link='easy' energy='5'/><difficulty id='3' link='wild' energy='15'/></difficulties>");
    }

    static Ref<BrawlRoom> room(const std::string& values) {
        return BrawlRoom::fromMessage(messageFromText("{" + values + "}").value());
    }
};

TEST_F(BrawlRoomTest, NamesItsDifficultyByThePositionInTheTier) {
    // bra4 is the position: 0 gives WILD and 15, 2 gives easy and 5. Position 1 is "odd" and 3 is
    // past the end, so neither makes a room. Nor does an unknown tier or brawl, or a record
    // without bra6.
    const struct {
        const char* record;
        // 0 for a record that cannot be read.
        int energy;
    } CASES[] = {
        {"bra2: 1, bra3: 2, bra4: 0, bra6: [{}]", 15},
        {"bra2: 1, bra3: 2, bra4: 2, bra6: [{}]", 5},
        {"bra2: 1, bra3: 2, bra4: 1, bra6: [{}]", 0},
        {"bra2: 1, bra3: 2, bra4: 3, bra6: [{}]", 0},
        {"bra2: 1, bra3: 0, bra4: 0, bra6: [{}]", 0},
        {"bra2: -1, bra3: 2, bra4: 0, bra6: [{}]", 0},
        {"bra2: 1, bra3: 2, bra4: 0", 0},
    };
    for (const auto& [record, energy] : CASES) {
        const Ref<BrawlRoom> read = room(record);
        EXPECT_EQ(read ? read->difficultyRef->energy : 0, energy) << record;
    }
}

TEST_F(BrawlRoomTest, IsReadyWithoutItsLeaderAndTakesOverOnlyItsOwnChanges) {
    // The second slot lacks cha4 and reads as empty, 0 in the player order. Player 40 has no bra7,
    // so is not ready.
    const std::string slots =
        "bra2: 1, bra3: 2, bra6: [{cha1: 12, cha4: 1, bra7: true}, {cha1: 9, bra7: true}, {cha1: 40, cha4: 1}]";
    const Ref<BrawlRoom> kept = room("bra1: 7, bra5: 40, " + slots);
    int changes = 0;
    kept->on(Event::CHANGE, kept.get(), [&] { ++changes; });
    EXPECT_EQ(kept->getPlayerOrder(), (std::vector{12, 0, 40}));
    EXPECT_FALSE(kept->isFull());

    // This record is for room 8 and must be ignored; taking over its leader would make the room
    // not ready.
    kept->checkChanges(*room("bra1: 8, bra5: 12, " + slots));
    EXPECT_TRUE(kept->getReady());
    // With 12 as leader, 40 no longer counts as ready by being the leader, so the room is not
    // ready.
    kept->checkChanges(*room("bra1: 7, bra5: 12, " + slots));
    EXPECT_FALSE(kept->getReady());
    EXPECT_EQ(changes, 1);
}

}  // namespace
