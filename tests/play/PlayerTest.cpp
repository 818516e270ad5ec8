// The test player itself, on which all other play tests rely.
#include "tools/player/Player.h"

#include <gtest/gtest.h>

#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "server/CharacterConstants.h"
#include "ui/dialog/DialogManager.h"
#include "ui/utility/ListView.h"

namespace {

// Platform 0 goes with the newcomer Wick, the other two with Maren. Hair 7 comes from the prepared
// world; 8 is set while it runs and read after a restart, so the world has kept its state.
TEST(PlayerTest, EntersTheTownAsAnybodyOnAnyPlatform) {
    for (int platform : {0, 1, 2}) {
        SCOPED_TRACE(platform);
        const bool newcomer = platform == 0;
        const auto restyle = [](world::Player& player) { player.put(ServerConstants::CHARACTER_HAIR, 7); };
        TownPlayer player({.platform = platform, .newcomer = newcomer, .prepare = restyle});
        EXPECT_EQ(me().name(), newcomer ? "Wick" : "Maren");
        EXPECT_EQ(me().hairID(), 7);
        EXPECT_FALSE(DialogManager::hasPopup());
        player.command("set me {cha20: 8}");
        player.restart();
        player.enterTown();
        EXPECT_EQ(me().hairID(), 8);
    }
}

struct NumberRow : GameSpriteContainer {
    explicit NumberRow(int index) : number(index) {}

    // As tiles that fill themselves when they are first seen.
    void loadAssets() override {
        const Ref<TextField> field = make<TextField>();
        field->setText("Row " + std::to_string(number));
        field->setWidth(200);
        field->setHeight(30);
        addChild(field);
    }

    const int number;
};

TEST(PlayerTest, FindsRowsThatAreOutOfView) {
    LocalWorld world;
    world.start();
    Player player(world);
    auto& window = player.get<Sprite>("ServerSelectWindow");
    const Ref<Shape> place = make<Shape>();
    place->fillRectangle({0, 0, 200, 100}, 0);
    window.addChild(place);
    // The place is 100 high and a row 30, so about four of the 40 rows are in view and the rest
    // must be scrolled to.
    const Ref<ListView> list = make<ListView>(*place, *place, ListOptions{.rowHeight = 30});
    int pressed = -1;
    list->setCount(40, [&](int index) {
        const Ref<NumberRow> row = make<NumberRow>(index);
        row->on(MouseEvent::CLICK, row.get(), [&pressed, index] { pressed = index; });
        return row;
    });
    // An exact text wins over a partial one: Row 2, although Row 25 was pressed just before.
    // Quotes turn a number from an index into text. The order counts, as 39 leaves the list at its
    // end, where 37 is the one row in view with a 7.
    for (const auto& [path, number] :
         {std::pair{"NumberRow[25]", 25}, {"NumberRow[Row 2]", 2}, {"NumberRow[w 39]", 39}, {"NumberRow['7']", 37}}) {
        player.press(std::string("ServerSelectWindow/") + path);
        EXPECT_EQ(pressed, number) << path;
    }
    EXPECT_EQ(player.count("NumberRow"), 40);
    // Counting takes partial matches too: Row 3 and Row 30 to Row 39.
    EXPECT_EQ(player.count("ServerSelectWindow/NumberRow[Row 3]"), 11);
    EXPECT_FALSE(player.sees("NumberRow[40]"));
}

}  // namespace
