/*
 * Tries a scroll bar together with the list it moves, by button, thumb, wheel and swipe. The
 * pointer acts on the stage, the bar keeps its position in rows, and the tiles log when they load
 * and when they are clicked. Movement needs pass(), which advances clock, timers and tweens
 * together, so a position read straight after an input is often still under way.
 */
#include "ui/utility/ScrollBar.h"

#include <gtest/gtest.h>

#include "Main.h"
#include "events/utility/ScrollbarEvent.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/PropertyTween.h"
#include "runtime/time/RunClock.h"
#include "ui/utility/ListView.h"

namespace {

struct Tile : GameSpriteContainer {
    explicit Tile(std::string& log, int number) : log(log), number(number) {
        const Ref<Shape> face = make<Shape>();
        face->fillRectangle({0, 0, 90, 20}, 0);
        addChild(face);
        addEventListener(MouseEvent::CLICK, this, &Tile::onClick);
    }
    // Stands in for loading: the log shows which tiles were asked for, and how often.
    void loadAssets() override { log += " +" + std::to_string(number); }
    void onClick() { log += " click " + std::to_string(number); }
    std::string& log;
    const int number;
};

// A list of 100 rows of 20 pixels, 10 of which can be seen, and its bar to the right of it.
struct ScrollBarTest : testing::Test {
    ScrollBarTest() {
        RunClock::step(0);
        stage->addChild(root);
        const Ref<Shape> place = make<Shape>(), barPlace = make<Shape>();
        place->fillRectangle({0, 0, 90, 200}, 0);
        // The bar covers 100 to 124 across. A press at 110 therefore meets the bar, and one at 50
        // meets the tiles.
        barPlace->fillRectangle({0, 0, 24, 200}, 0);
        barPlace->setX(100);
        root->addChild(place);
        root->addChild(barPlace);
        list = make<ListView>(*place, *barPlace, ListOptions{.rowHeight = 20});
        for (int i = 0; i < 100; ++i)
            tiles.push_back(make<Tile>(log, i));
        list->setTiles(tiles);
    }
    ~ScrollBarTest() override {
        PropertyTween::clear();
        Timers::clear();
        RunClock::reset();
    }

    ScrollBar& bar() { return list->scrollBar(); }
    // Goes a single millisecond at a time, so that each timer fires at its exact moment.
    void pass(int milliseconds) {
        for (; milliseconds > 0; --milliseconds) {
            RunClock::step(1);
            Timers::run();
            PropertyTween::run();
        }
    }
    void drag(Point from, Point to) {
        pointer->press(from);
        pointer->move(to);
        pointer->release(to);
    }

    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
    Ref<Pointer> pointer = make<Pointer>(stage.get());
    // Tiles keep a reference to this, so it stands before them and is destroyed after them.
    std::string log;
    std::vector<Ref<Tile>> tiles;
    Ref<ListView> list;
};

TEST_F(ScrollBarTest, ShowsAndLoadsOnlyWhatCanBeSeen) {
    EXPECT_EQ(log, " +0 +1 +2 +3 +4 +5 +6 +7 +8 +9");
    log.clear();
    // Without a duration the jump is immediate. Rows 2 to 11 are now in sight, and only the two
    // new ones load.
    bar().tweenTo(2, 0);
    EXPECT_EQ(log, " +10 +11");
    EXPECT_FALSE(tiles[1]->visible());
    // A tile out of sight also has its contents taken off the stage.
    EXPECT_FALSE(tiles[1]->children()[0]->stage());
    EXPECT_TRUE(tiles[2]->visible());
    bar().tweenTo(500, 0);
    EXPECT_TRUE(tiles[99]->visible());
    log.clear();
    // Fifteen rows with ten in sight allow a position of 5 at most. Rows 5 to 11 have loaded
    // before, so only the last three do now.
    list->setTiles(std::vector(tiles.begin(), tiles.begin() + 15));
    EXPECT_EQ(bar().scrollPosition(), 5);
    EXPECT_EQ(log, " +12 +13 +14");
    list->setTiles(std::vector(tiles.begin(), tiles.begin() + 3));
    EXPECT_EQ(bar().scrollPosition(), 0);
    // With three rows there is nothing to scroll, and neither the button nor the wheel may move
    // the bar.
    pointer->press({110, 195});
    pointer->wheel({50, 50}, -1);
    pass(500);
    EXPECT_EQ(bar().scrollPosition(), 0);
}

TEST_F(ScrollBarTest, StackedTilesCanBeReachedToTheEnd) {
    struct Tall : Tile {
        Tall(std::string& log, int number, double height) : Tile(log, number) {
            const Ref<Shape> face = make<Shape>();
            face->fillRectangle({0, 0, 90, height}, 0);
            addChild(face);
        }
    };
    std::vector<Ref<Tile>> stack;
    // The heights run from 47 to 151, so no common row height can tell where a tile begins.
    for (int i = 0; i < 9; ++i)
        stack.push_back(make<Tall>(log, i, 47 + 13 * i));
    list->stackTiles(stack);
    const auto topOf = [&](int i) { return stack[i]->boundsIn(*list).y; };
    list->scrollToTile(3);
    EXPECT_NEAR(topOf(3), 0, 0.01);
    list->scrollToTile(8);
    // The last tile is 151 high in a list of 200, so it can only come to rest at the bottom, not
    // at the top.
    EXPECT_NEAR(stack[8]->boundsIn(*list).bottom(), list->height(), 0.01);
    bar().tweenTo(500, 0);
    EXPECT_NEAR(stack[8]->boundsIn(*list).bottom(), list->height(), 0.01);
}

TEST_F(ScrollBarTest, AHeldButtonRepeatsFasterAndFaster) {
    pointer->press({110, 195});
    std::string steps;
    for (int time = 0, step = 0; time < 800; ++time) {
        if (bar().targetPosition() != step)
            steps += " " + std::to_string(time);
        step = int(bar().targetPosition());
        pass(1);
    }
    // The press itself makes the first step. The pauses after it are 200, 160, 128, 103, 82 and 82
    // milliseconds: each is a fifth shorter until they stay at 82.
    EXPECT_EQ(steps, " 0 200 360 488 591 673 755");
    // Letting go ends the repeating wherever the pointer is by then, and the seven steps made so
    // far remain.
    pointer->release({400, 10});
    pass(1000);
    EXPECT_EQ(bar().scrollPosition(), 7);
}

TEST_F(ScrollBarTest, TheThumbSettlesTheWayItWent) {
    // 152 pixels of track, and a thumb of 24 at its top: 90 rows in 128 pixels.
    drag({110, 30}, {110, 33});
    // Three pixels are 3 * 90 / 128 = 2.1 rows. As the thumb went down, it settles on 3 and not on
    // the nearer 2.
    EXPECT_NEAR(bar().scrollPosition(), 2.1, 0.01);
    pass(500);
    EXPECT_EQ(bar().scrollPosition(), 3);
    // One pixel up from 3 is about 2.3, which settles upwards on 2.
    drag({110, 34}, {110, 33});
    pass(500);
    EXPECT_EQ(bar().scrollPosition(), 2);
    drag({110, 30}, {700, 470});
    pass(500);
    EXPECT_EQ(bar().scrollPosition(), 90);
    EXPECT_TRUE(bar().atBottom());
}

TEST_F(ScrollBarTest, TheWheelMovesByWholeRows) {
    pointer->wheel({50, 100}, -2);
    pass(500);
    // Two notches at once move three rows, a single one moves one.
    EXPECT_EQ(bar().scrollPosition(), 3);
    pointer->wheel({50, 100}, 1);
    pass(500);
    EXPECT_EQ(bar().scrollPosition(), 2);
}

TEST_F(ScrollBarTest, ASwipeMovesTheListAndFlingsIt) {
    log.clear();
    drag({50, 150}, {50, 145});
    // Five pixels are still a click. Row 7 covers 140 to 160.
    EXPECT_EQ(log, " click 7");
    log.clear();
    pointer->press({50, 150});
    pointer->move({50, 130});
    // Twenty pixels are one row, and 45 are 2.25.
    EXPECT_EQ(bar().scrollPosition(), 1);
    pointer->move({50, 105});
    EXPECT_EQ(bar().scrollPosition(), 2.25);
    pointer->release({50, 105});
    EXPECT_EQ(log.find("click"), log.npos);
    pass(1500);
    EXPECT_EQ(bar().scrollPosition(), 6) << "from the next row on, three rows for 25 pixels";
    drag({50, 150}, {50, 150});
    // At position 6 the same place shows row 7 + 6 = 13.
    EXPECT_NE(log.find("click 13"), log.npos) << "the tiles take the pointer again";
}

}  // namespace
