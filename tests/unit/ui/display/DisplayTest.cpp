/*
 * Exercises the display helpers of Util on a small tree under a bare Stage and Main: placing,
 * searching, hit testing, removal, backdrops, colours and glowing. No application loop runs; a
 * test that needs time to pass calls frame(), which sends the stage's frame event once. Objects
 * made with add() belong to their parent, so the tests work with plain pointers and compare search
 * results through names().
 */
#include <gtest/gtest.h>

#include "Main.h"
#include "runtime/display/Button.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/Removable.h"

namespace {

struct DisplayTest : testing::Test {
    DisplayTest() { stage->addChild(root); }
    // Members are destroyed only after this body, so root and stage are let go by hand; otherwise
    // Turn::end would run while the fixture still held them.
    ~DisplayTest() override {
        root.reset();
        stage.reset();
        Turn::end();
    }
    void frame() { stage->dispatchEvent(Stage::ENTER_FRAME); }

    template <class T = Sprite>
    static T* add(Sprite* parent, const std::string& name) {
        T* child = parent->addChild(make<T>());
        child->setName(name);
        return child;
    }
    // Each name is followed by a space, so an object without a name shows up as a lone space.
    template <class T>
    static std::string names(const std::vector<T*>& objects) {
        std::string all;
        for (const DisplayObject* object : objects)
            all += object->name() + ' ';
        return all;
    }

    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
};

TEST_F(DisplayTest, AnchorsFollowTheScreen) {
    using namespace Util;
    // The logical screen is at least 800 by 480, scaled to fit. At 2340 by 1080 the scale is
    // min(2.925, 2.25) = 2.25, which gives a width of 1040: right anchors move by the spare 240,
    // centred ones by 120. At 2048 by 1536 the scale is 2.56 and the height 600, so the spare 120
    // goes to the bottom anchors.
    struct {
        int width, height;
        ScreenPosition position;
        Point moved;
    } cases[] = {
        {1600, 960, POSITION_BOTTOM_RIGHT, {0, 0}},     {2340, 1080, POSITION_TOP_RIGHT, {240, 0}},
        {2340, 1080, POSITION_TOP_CENTER, {120, 0}},    {2340, 1080, POSITION_BOTTOM_LEFT, {0, 0}},
        {2048, 1536, POSITION_BOTTOM_LEFT, {0, 120}},   {2048, 1536, POSITION_LEFT_CENTER, {0, 60}},
        {2048, 1536, POSITION_CENTER_RIGHT, {0, 60}},   {1280, 1024, POSITION_CENTER, {0, 80}},
        {2340, 1080, POSITION_BOTTOM_CENTER, {120, 0}}, {2340, 1080, POSITION_TOP_LEFT, {0, 0}},
    };
    Sprite* object = add(root.get(), "object");
    object->setPosition(30, 40);
    for (auto [width, height, position, moved] : cases) {
        stage->setSize(width, height);
        // The same object goes through all the cases, so each shift must start from the original
        // (30, 40) and not add to the one before.
        reposition(object, position);
        EXPECT_NEAR(object->x(), 30 + moved.x, 1e-9) << width << ' ' << position;
        EXPECT_NEAR(object->y(), 40 + moved.y, 1e-9) << width << ' ' << position;
    }
    reposition(nullptr, POSITION_CENTER);
}

TEST_F(DisplayTest, AnglesAndCentres) {
    // Straight down gives -180 and not 180, so the sign matters to whoever compares angles.
    EXPECT_EQ(Util::getRotation({0, 0}, {0, 100}), -180);
    EXPECT_EQ(Util::getRotation({0, 0}, {100, 0}), 90);
    Shape* shape = add<Shape>(root.get(), "shape");
    shape->fillRectangle({10, 0, 20, 40}, 0);
    shape->setPosition(100, 100);
    shape->setScaleX(-2);
    // The rectangle's own centre is (20, 20). Scaling x by -2 makes it (-40, 20), and the position
    // adds 100 to both; passing false leaves the position out.
    EXPECT_EQ(Util::getCenter(*shape), (Point{60, 120}));
    EXPECT_EQ(Util::getCenter(*shape, false), (Point{-40, 20}));
}

TEST_F(DisplayTest, FindsByNameAndClass) {
    Sprite* mount = add(root.get(), "mount");
    Sprite* deep = add(add(mount, "body"), "characterPlace");
    Button* button = add<Button>(mount, "button");
    add<Shape>(&button->drawing(Button::DOWN), "down");
    add<Shape>(&button->drawing(Button::UP), "up");
    add<Shape>(mount, "direct");
    // Part of a name is enough and the search goes below the direct children, but the object it
    // starts from is not a candidate.
    EXPECT_EQ(Util::getChildWithName(mount, "character"), deep);
    EXPECT_EQ(Util::getChildWithName(deep, "character"), nullptr);
    EXPECT_EQ(names(Util::getChildrenByName(mount, "body")), "body ");
    EXPECT_EQ(names(Util::getChildrenByClass<Shape>(mount)), "direct ");
    // The deep search enters the states of a button and lists UP before DOWN, whatever order they
    // were filled in.
    EXPECT_EQ(names(Util::getChildrenByClass<Shape>(mount, true)), "up down direct ");
    EXPECT_EQ(Util::getDrawCount(mount), 4);
    EXPECT_EQ(Util::getObjectCount<Shape>(mount), 1);
    EXPECT_TRUE(Util::isWithin(deep, mount));
    EXPECT_FALSE(Util::isWithin(mount, mount));
    EXPECT_FALSE(Util::isWithin(deep, nullptr));
}

TEST_F(DisplayTest, FindsWhatLiesUnderThePointer) {
    auto tile = [&](const std::string& name, double x) {
        Sprite* sprite = add(root.get(), name);
        sprite->setMouseEnabled(false);
        sprite->setX(x);
        add<Shape>(sprite, "area")->fillRectangle({0, 0, 100, 100}, 0, 0);
        return sprite;
    };
    tile("back", 0);
    Sprite* front = tile("front", 50);
    // The tiles cover 0 to 100 and 50 to 150, so x = 75 lies in both. The topmost comes first,
    // followed by its ancestors; the two extra spaces are the unnamed root and stage, which are
    // not listed again for back.
    EXPECT_EQ(names(Util::getObjectsUnderPointByClass<Sprite>({75, 50})), "front   back ");
    EXPECT_EQ(names(Util::getObjectsUnderPointByClass<Sprite>({75, 50}, 1)), "front ");
    // Excluded objects do not use up the limit of 1.
    EXPECT_EQ(names(Util::getObjectsUnderPointByClass<Sprite>({75, 50}, 1, {front, root.get(), stage.get()})), "back ");
    EXPECT_EQ(Util::getObjectsUnderPointByName({75, 50}, "area").size(), 2);
    front->setVisible(false);
    EXPECT_EQ(Util::getObjectsUnderPointByName({75, 50}, "area").size(), 1);
}

// Only notes the call and stays in its parent, which shows that the helper leaves the removal to a
// Removable.
struct Leaver : Sprite, Removable {
    void remove() override { removed = true; }
    bool removed = false;
};

struct Counter : Object {
    void count() { ++calls; }
    int calls = 0;
};

TEST_F(DisplayTest, RemovesEachInItsOwnWay) {
    Ref<Counter> closed = make<Counter>();
    Sprite* plain = add(root.get(), "plain");
    Leaver* leaver = add<Leaver>(root.get(), "leaver");
    Sprite* spared = add(root.get(), "spared");
    // The cast gives both elements one type, without which the list could not be deduced.
    for (Sprite* object : {plain, static_cast<Sprite*>(leaver)})
        object->addEventListener(Event::CLOSE, closed.get(), &Counter::count);
    Util::removeChildren(root.get(), spared);
    // The one call comes from plain; leaver had the same listener but got no close event from the
    // helper.
    EXPECT_EQ(closed->calls, 1);
    EXPECT_TRUE(leaver->removed);
    EXPECT_EQ(names(Util::getChildrenByClass<Sprite>(root.get())), "leaver spared ");
    Util::removeObject(plain);
    EXPECT_EQ(closed->calls, 1) << "no parent, no event";
}

TEST_F(DisplayTest, OneBackdropLiesBelow) {
    stage->setSize(2340, 1080);
    Sprite* window = add(root.get(), "window");
    add(window, "title");
    Util::center(window);
    Shape* backdrop = Util::addBG(*window);
    // Adding the backdrop again puts it on top, so the next addBG has to find it and move it back
    // to index 0.
    window->addChild(backdrop);
    EXPECT_EQ(Util::addBG(*window, 0), backdrop);
    EXPECT_EQ(window->childCount(), 2);
    EXPECT_EQ(window->childIndex(backdrop), 0);
    // The logical screen is 1040 by 480 here, and 480 are added on every side: 1040 + 960 = 2000
    // and 480 + 960 = 1440. The window's own centred position must be offset for this to hold.
    EXPECT_EQ(window->boundsIn(*root), (Rectangle{-480, -480, 2000, 1440}));
    EXPECT_TRUE(backdrop->hits({0, 0}));
}

TEST_F(DisplayTest, ColoursAndTheirTwoSlots) {
    Sprite* object = add(root.get(), "object");
    auto row = [&](int index) { return object->color().rows[index]; };
    Util::adjustColor(object, 0.3, 0xFF0000);
    EXPECT_FLOAT_EQ(row(0)[0], 0.7f);
    // The last column is an offset on the scale of 255: 0.3 * 255 = 76.5, rounded to 77.
    EXPECT_EQ(row(0)[3], 77);
    EXPECT_EQ(row(1)[3], 0);
    Util::greyscale(object);
    Util::adjustBrightness(object, 0.2);
    EXPECT_FLOAT_EQ(row(0)[0], 0.7f) << "brightening keeps the shade";
    EXPECT_EQ(row(0)[3], 0) << "and leaves black as it is";
    Util::enableObject(object);
    EXPECT_EQ(object->color(), ColorMatrix());
    // The grey sits in the filter slot and the shades in the colour slot, so resetting one leaves
    // the other alone.
    EXPECT_EQ(object->filter(), Util::getGreyscaleColorMatrix()) << "grey stays through hover and enabling";
    EXPECT_EQ(Util::interpolateColor(0x000000, 0xFFFFFF, 0.5), 0x7F7F7Fu);
    EXPECT_EQ(Util::getCurrentColor(5, 5, 5), 0x00FF00u);
}

TEST_F(DisplayTest, SwitchedOffObjectsLetThePointerThrough) {
    Sprite* tile = add(root.get(), "tile");
    Button* button = add<Button>(root.get(), "button");
    for (Sprite* object : {tile, static_cast<Sprite*>(button)}) {
        Util::disableObject(object);
        EXPECT_FALSE(object->mouseEnabled() || object->mouseChildren());
        EXPECT_EQ(object->alpha(), 0.3);
        Util::enableObject(object);
        EXPECT_TRUE(object->mouseEnabled());
    }
    EXPECT_TRUE(tile->mouseChildren());
    EXPECT_FALSE(button->mouseChildren()) << "a button is always pressed as a whole";
    Util::setTab(button, true);
    EXPECT_FALSE(button->mouseEnabled());
}

TEST_F(DisplayTest, GlowsUntilThePointerComesOrTheObjectLeaves) {
    Sprite* object = add(root.get(), "object");
    auto level = [&] { return object->color().rows[0][1] * 2; };
    Util::glow(object, 0.5, 100);
    // The object glows already, so this second call must change neither the strength nor the pace.
    Util::glow(object, 1, 1);
    frame();
    EXPECT_NEAR(level(), 0.5 * 100 / 255, 1e-6);
    frame();
    frame();
    EXPECT_NEAR(level(), 0.5, 1e-6);
    // The glow moves by 100 on a scale of 255 and is capped at both ends: 100, 200, 255 on the way
    // up, then 155, 55, 0 in these three frames.
    for (int i = 0; i < 3; ++i)
        frame();
    EXPECT_EQ(level(), 0);
    frame();
    EXPECT_GT(level(), 0) << "and again";
    // The glow ends on the frame after the pointer arrives, not within the event itself.
    object->dispatchEvent(MouseEvent(MouseEvent::OVER));
    frame();
    EXPECT_EQ(level(), 0);

    Util::adjustBrightness(object, 0.2);
    Util::disableGlow(object);
    EXPECT_NEAR(level(), 0.2, 1e-6) << "does not glow, so there is nothing to end";
    Util::glow(object);
    frame();
    object->removeFromParent();
    frame();
    EXPECT_EQ(level(), 0);
}

}  // namespace
