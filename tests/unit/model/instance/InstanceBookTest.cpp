/*
 * Checks how rooms are read: what their tiles are like, which objects stand in them and which
 * sizes are refused. Sounds are read before rooms, since footsteps refer to sound pools by id. The
 * tests then look a room up by type or id and ask it about single tiles and objects, including
 * tiles its strings do not cover.
 */
#include "model/instance/InstanceBook.h"

#include "../BookTest.h"
#include "model/sound/SoundBook.h"

namespace {

using InstanceBookTest = BookTest;

TEST_F(InstanceBookTest, ReadsWhatEachTileIsLike) {
    read<SoundBook>("<pool id='0' link='stone'/><pool id='2' link='wood'/>");
    read<InstanceBook>(
        "<instance id='2' type='Town' size='10' width='20' height='30' walkable='001' footsteps='0a29'"
        "          footstepsDefault='2'>"
        "  <offsets><offset x='3' y='-4' tiles='1,5'/><offset x='9' tiles='5'/></offsets><offsets><offset "
        "y='7'/></offsets>"
        "</instance>");
    // The size counts places up to the highest id, so a single room with id 2 makes 3, and the
    // gaps look up as null.
    EXPECT_EQ(InstanceBook::size(), 3);
    EXPECT_FALSE(InstanceBook::lookup(1));
    const Ref<InstanceRef> room = InstanceBook::getFirstInstanceByType(InstanceRef::INSTANCE_TYPE_TOWN);
    ASSERT_TRUE(room);
    // The strings hold one character for each tile, and a 1 in walkable blocks it; past their end
    // a tile is walkable and uses the default sound. The letter a is read as pool 0, and 9 falls
    // back to the default because there is no such pool. Where two offsets name tile 5 the first
    // one counts, and the offset without tiles goes to tile 0.
    const struct {
        int tile;
        bool walkable, spawn;
        const char* footstep;
        Point offset;
    } tiles[] = {
        {-1, true, false, "wood", {}},     {0, true, true, "stone", {0, 7}}, {1, true, false, "stone", {3, -4}},
        {2, false, false, "wood", {}},     {3, true, false, "wood", {}},     {4, true, false, "wood", {}},
        {5, true, false, "wood", {3, -4}},
    };
    for (const auto& [tile, walkable, spawn, footstep, offset] : tiles) {
        SCOPED_TRACE(tile);
        EXPECT_EQ(room->getWalkable(tile), walkable);
        EXPECT_EQ(room->getSpawn(tile), spawn);
        EXPECT_EQ(room->getFootstep(tile)->link, footstep);
        EXPECT_EQ(room->getTileOffset(tile), offset);
    }
}

TEST_F(InstanceBookTest, CountsTheObjectsOfAllGroups) {
    read<InstanceBook>(
        "<instance size='10' width='20' height='30'><objects><object type='Shop' offset='5'/></objects>"
        "<objects><object link='Well' collision='1,2' speed='90'><action type='Animate' "
        "values='wave,bow'/><action/></object>"
        "</objects></instance>");
    const Ref<InstanceRef> room = InstanceBook::lookup(0);
    ASSERT_EQ(room->objects().size(), 2u);
    const Ref<InstanceObjectRef> shop = room->objects()[0], well = room->getObjectByLink("wELL");
    EXPECT_EQ(shop->type, InstanceObjectRef::OBJECT_TYPE_SHOP);
    EXPECT_EQ(shop->tileID, -1);
    EXPECT_EQ(shop->offset, (Point{5, 0}));
    EXPECT_TRUE(shop->getClickable());
    ASSERT_TRUE(well);
    // Ids run on through the groups, so the first object of the second group is 1.
    EXPECT_EQ(well->id, 1);
    EXPECT_FALSE(well->getClickable());
    EXPECT_EQ(well->collision, (std::vector{1, 2}));
    ASSERT_EQ(well->actions.size(), 2u);
    EXPECT_EQ(well->actions[0].type, InstanceActionRef::TYPE_ANIMATE);
    // An action without a type is a wait.
    EXPECT_EQ(well->actions[1].type, InstanceActionRef::TYPE_WAIT);
}

TEST_F(InstanceBookTest, LeavesOutRoomsWithoutUsableTiles) {
    // In turn: a size that cannot be divided by, tiles larger than the room, a room without width
    // and height, and a tile count of 4 * 10^18, which overflows an int.
    for (const char* size : {"size='0' width='20' height='30'", "size='40' width='20' height='30'", "size='10'",
                             "size='1' width='2000000000' height='2000000000'"}) {
        read<InstanceBook>("<instance " + std::string(size) + "/>");
        EXPECT_FALSE(InstanceBook::lookup(0)) << size;
    }
}

}  // namespace
