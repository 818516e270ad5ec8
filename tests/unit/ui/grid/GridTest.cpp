/*
 * Runs walking figures on a small grid and compares what they log, frame by frame, with what is
 * expected. Sending ENTER_FRAME to the stage drives figures, drawing order and camera alike, while
 * the movement events a figure sends come back to its own log. Taking the log empties it, so the
 * order of calls in a test matters: each expectation goes on from the state the previous one left.
 */
#include "ui/grid/Grid.h"

#include <gtest/gtest.h>

#include "Main.h"
#include "events/grid/GridEvent.h"
#include "model/assets/ClipAsset.h"
#include "runtime/display/Stage.h"
#include "runtime/layout/Timeline.h"
#include "runtime/time/RunClock.h"
#include "ui/display/Tween.h"

namespace {

// Art that is complete as soon as it is made. The body spans -10 to 10 across and -30 to 0 down,
// so the origin lies at the middle of its feet.
struct Figure : ClipAsset {
    Figure() {
        auto timeline = std::make_shared<Timeline>();
        timeline->frames = 8;
        timeline->labels = {{"idle", 1}, {"walk", 5}};
        const Ref<Clip> clip = make<Clip>(timeline);
        const Ref<Shape> body = make<Shape>();
        body->fillRectangle({-10, -30, 20, 30}, 0);
        clip->addChild(body);
        setObject(clip.get());
        complete();
    }
};

// Writes down what it does, and which tile it tells.
struct Walker : GridObject {
    using GridObject::GridObject;

    // The base goes first. The figure then listens to its own events, so the log shows them in the
    // order in which they are sent.
    void created() override {
        GridObject::created();
        setAsset(make<Figure>());
        for (auto type : {GridEvent::MOVEMENT_START, GridEvent::MOVEMENT_UPDATE, GridEvent::MOVEMENT_END,
                          GridEvent::MOVEMENT_STOP, GridEvent::MOVEMENT_CHANGE})
            addEventListener(type, this, &Walker::onEvent);
    }
    void onEvent(const GridEvent& event) {
        if (event.type() == GridEvent::MOVEMENT_UPDATE.name)
            return log.push_back('.');
        // Drops the nine characters of "MOVEMENT_" and adds the tile, if the event has one: "
        // CHANGE20" is a change to tile 20, a bare " CHANGE" one without a tile.
        log += " " + std::string(event.type().substr(9));
        if (event.tile)
            log += std::to_string(event.tile->id);
        // Runs while the event is still being sent, so a test can change the grid in the middle of
        // a frame.
        if (event.type() == GridEvent::MOVEMENT_END.name && atEnd)
            atEnd();
    }
    void checkActions() override { log += " rest"; }
    std::string animation() const { return static_cast<Figure&>(*asset()).label(); }

    std::string log;
    std::function<void()> atEnd;
};

// 30 by 20 tiles of 40 pixels, and a screen of 800 by 480.
struct GridTest : testing::Test {
    GridTest() {
        RunClock::step(0);
        stage->addChild(root);
        root->addChild(grid);
    }
    // Tweens and the clock are shared by all tests in the process, so nothing may be left over for
    // the next one.
    ~GridTest() override {
        Tween::clear();
        RunClock::reset();
    }
    // The clock stands still here, so the length of a walk is counted in frames, not in time.
    void frames(int count) {
        for (; count > 0; --count)
            stage->dispatchEvent(Stage::ENTER_FRAME);
    }
    // What the object writes within so many frames.
    std::string frames(Walker& walker, int count) {
        // Whatever was logged before this call and not yet taken comes first in the result.
        frames(count);
        return std::exchange(walker.log, "");
    }
    Ref<Walker> add(int column, int row, int order = 0) {
        Ref<Walker> walker = make<Walker>(
            GridObjectOptions{.grid = grid.get(), .tile = grid->getTileByPosition(column, row), .order = order});
        grid->addObject(walker.get());
        return walker;
    }
    void walk(Walker& walker, int column, int row) {
        walker.setPath(grid->generatePath(walker, grid->getTileByPosition(column, row)));
    }
    void expectAt(const DisplayObject& object, double x, double y) {
        EXPECT_EQ(object.x(), x);
        EXPECT_EQ(object.y(), y);
    }

    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
    // Tiles are numbered down the columns, 20 to each: column 2, row 1 is 2 * 20 + 1 = 41. A
    // figure stands at the middle of its tile, so column 1, row 0 is at 60, 20.
    Ref<Grid> grid = make<Grid>(GridOptions{.width = 1200, .height = 800, .size = 40});
};

TEST_F(GridTest, FiguresWalkAtTheirSpeedAndTellIt) {
    const Ref<Walker> walker = add(2, 0);
    EXPECT_EQ(walker->animation(), "idle");
    walk(*walker, 1, 0);
    EXPECT_EQ(walker->asset()->scaleX(), -1) << "faces the way it goes";
    EXPECT_EQ(frames(*walker, 4), " START....");
    EXPECT_EQ(walker->animation(), "walk");
    EXPECT_EQ(frames(*walker, 5), ". END STOP rest CHANGE20") << "a fifth of 40 pixels a frame is 250 a second";
    expectAt(*walker, 60, 20);
    EXPECT_EQ(walker->animation(), "idle");

    walk(*walker, 2, 2);
    // The first step is diagonal, from tile 20 to 41, about 57 pixels long, and takes seven frames
    // where a straight one takes five.
    EXPECT_EQ(frames(*walker, 6), " START......");
    EXPECT_EQ(frames(*walker, 1), ". STOP START CHANGE41") << "the next step has begun when the last one is told";
    // The figure counts as being on the tile it is walking to from the start of the step, and no
    // further target is left after it.
    EXPECT_EQ(walker->tile()->id, 42);
    EXPECT_EQ(walker->getTargetTile(), nullptr);
    // Five times the speed makes a straight step last one frame instead of five, but only from the
    // next walk on.
    walker->setSpeedMult(5);
    EXPECT_EQ(frames(*walker, 5), "..... END STOP rest CHANGE42") << "a step keeps the speed with which it began";
    walk(*walker, 2, 3);
    EXPECT_EQ(frames(*walker, 1), " START. END STOP rest CHANGE43");
}

TEST_F(GridTest, AWalkCanBeChangedOnTheWay) {
    const Ref<Walker> walker = add(0, 0);
    walk(*walker, 9, 0);
    frames(*walker, 2);
    walk(*walker, 1, 0);
    // Two of the five frames are already used up, so three are left.
    EXPECT_EQ(frames(*walker, 3), "... END STOP rest CHANGE20") << "the step under way comes first";

    walk(*walker, 1, 2);
    // Drops the second step, to tile 22: the figure ends in the middle of tile 21, at 60, 60.
    walker->clearPath();
    EXPECT_EQ(frames(*walker, 9), " START. END STOP rest CHANGE21. END STOP rest CHANGE21") << "told, then done";
    expectAt(*walker, 60, 60);

    walk(*walker, 9, 9);
    frames(*walker, 2);
    walker->setTile(grid->getTileByPosition(3, 3));
    EXPECT_EQ(walker->animation(), "idle");
    EXPECT_EQ(frames(*walker, 9), "") << "put somewhere, it stays there";
    expectAt(*walker, 140, 140);

    walker->setPath({walker->tile()});
    EXPECT_EQ(frames(*walker, 1), " START. END STOP rest CHANGE63") << "a step to where it stands ends, too";
    walker->setPath({});
    EXPECT_EQ(walker->log, " rest");
}

TEST_F(GridTest, FiguresMayLeaveWhileTheyWalk) {
    const Ref<Walker> first = add(0, 0);
    // Weak, so that the grid and not the test keeps the second figure alive.
    Weak<Walker> second = add(0, 1);
    first->atEnd = [&] { grid->removeObject(second.get()); };
    walk(*second, 9, 1);
    walk(*first, 1, 0);
    frames(5);
    // The removed figure is only expected to be gone once the turn has ended.
    Turn::end();
    EXPECT_FALSE(second);
    EXPECT_EQ(grid->objects().size(), 1);
    // The next walk reaches END as well, when there is no second figure left to remove.
    first->atEnd = nullptr;

    walk(*first, 9, 0);
    frames(*first, 2);
    grid->removeFromParent();
    grid = nullptr;
    Turn::end();
    // A figure that has lost its grid still finishes the step under way, but has no tile to tell.
    EXPECT_EQ(frames(*first, 9), "... END STOP rest CHANGE");
    EXPECT_EQ(first->tile(), nullptr);
}

TEST_F(GridTest, WhoeverStandsLowerIsDrawnInFront) {
    const Ref<Walker> low = add(1, 5), high = add(1, 2), right = add(2, 2), over = add(1, 2, 1), far = add(29, 2);
    const Ref<Walker> nowhere = make<Walker>();
    grid->addObject(nowhere.get());
    const Sprite& layer = grid->container().getLayer(Grid::GRID_LAYER_OBJECTS);
    auto order = [&] { return layer.children(); };
    // Sorted by row, then column, then order: "over" shares a tile with "high" and follows it, yet
    // comes before "right" in the next column. Whatever has no tile is drawn first.
    EXPECT_EQ(order(), (std::vector<Ref<DisplayObject>>{nowhere, high, over, right, far, low}));
    // Column 29 has its middle at 1180, outside a view 800 wide.
    EXPECT_FALSE(far->visible());
    EXPECT_TRUE(nowhere->visible());
    walk(*low, 1, 1);
    // Four steps up of five frames each, which bring "low" past everyone in row 2.
    frames(20);
    EXPECT_EQ(order(), (std::vector<Ref<DisplayObject>>{nowhere, low, high, over, right, far}));
    grid->setFocus(far.get());
    grid->updateCamera(false);
    frames(1);
    EXPECT_TRUE(far->visible());
    EXPECT_FALSE(low->visible());
}

TEST_F(GridTest, TheCameraFollowsAndStaysInside) {
    const Ref<Walker> walker = add(15, 10);
    const DisplayObject& contents = grid->panel().contents();
    frames(1);
    expectAt(contents, 0, 0);
    grid->setFocus(walker.get());
    frames(1);
    // The figure at 620, 420 belongs in the middle of the screen, at 400, 240, which takes -220,
    // -180. Each frame covers a tenth of what is left, so the first gives -22, -18.
    expectAt(contents, -22, -18);
    frames(200);
    expectAt(contents, -215, -175);  // five short of the middle, for less than half a pixel is left to go
    grid->updateCamera(false);
    expectAt(contents, -220, -180);
    walker->setTile(grid->getTileByPosition(29, 19));
    grid->updateCamera(false);
    // Centring 1180, 780 would need -780, -540, but the grid ends at 800 - 1200 = -400 and 480 -
    // 800 = -320.
    expectAt(contents, -400, -320);
    walker->setTile(grid->getTileByPosition(0, 0));
    frames(200);
    expectAt(contents, 0, 0);

    const Ref<GridObject> thrown = make<GridObject>(GridObjectOptions{.grid = grid.get()});
    thrown->setPosition(500, 300);
    walker->addChild(thrown);
    grid->setFocus(thrown.get());
    grid->updateCamera(false);
    // The thrown object's place counts from the walker at 20, 20, so the camera looks at 520, 320.
    expectAt(contents, -120, -80);
}

TEST_F(GridTest, TheGridAlwaysFillsTheView) {
    struct Ear : Object {
        void onScale() { ++heard; }
        int heard = 0;
    };
    const Ref<Ear> ear = make<Ear>();
    auto zoomed = [&](GridOptions options, std::initializer_list<double> zooms) {
        const Ref<Grid> other = make<Grid>(options);
        other->addEventListener(GridEvent::SCALE_UPDATE, ear.get(), &Ear::onScale);
        ear->heard = 0;
        for (double zoom : zooms)
            other->setZoom(zoom);
        return other->zoom();
    };
    EXPECT_EQ(zoomed({.width = 1200, .height = 800, .size = 40}, {2, 1.5}), 1.25);
    // Both 2 and 1.5 are cut to 1.25, so the second call changes nothing and is not told.
    EXPECT_EQ(ear->heard, 1) << "as large as it gets";
    EXPECT_EQ(zoomed({.width = 1200, .height = 800, .size = 40}, {1.5, 1}), 1);
    // The zoom must fill the wider need: 800 / 1000 = 0.8 across against 480 / 800 = 0.6 down.
    EXPECT_EQ(zoomed({.width = 1000, .height = 800, .size = 40}, {0.5}), 0.8);
    EXPECT_EQ(zoomed({.width = 500, .height = 800, .size = 40}, {}), 1.6);
    EXPECT_EQ(zoomed({.width = 500, .height = 800, .size = 40, .lockCamera = false}, {0.5}), 0.75);

    // A width of 1800 needs 1800 / 1200 = 1.5, which goes beyond the usual 1.25. Back at 800 the
    // grid would fill the screen with less than 1, and the zoom returns to 1.
    for (const auto& [width, zoom] : {std::pair(1800, 1.5), {800, 1.0}}) {
        stage->setSize(width, 480);
        grid->updateBounds();
        EXPECT_EQ(grid->zoom(), zoom) << "on a screen that has become " << width << " wide";
    }
}

}  // namespace
