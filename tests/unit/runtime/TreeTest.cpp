/*
 * Checks the tree of display objects: who is told about entering and leaving the stage, what
 * objects measure, how coordinates convert, what a point hits and where keys go. Member logs its
 * own stage events and can change the tree from within them, which is where the order of steps
 * matters most. Family sets up a stage, a parent "a" with its child "b", and a separate "c". An
 * event must fit the state at the moment it is heard, even if an earlier listener has moved
 * things.
 */
#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "runtime/display/Button.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"

namespace {

// Writes "+name" and "-name" when it comes onto the stage and leaves it, and then does what it is told.
struct Member : Sprite {
    Member(std::string* log, const std::string& name) : log(log) {
        setName(name);
        addEventListener(Event::ADDED_TO_STAGE, this, &Member::onAdded);
        addEventListener(Event::REMOVED_FROM_STAGE, this, &Member::onRemoved);
    }
    void onAdded() { note("+", whenAdded); }
    void onRemoved() { note("-", whenRemoved); }
    void note(const char* sign, const std::function<void()>& then) {
        *log += sign + name();
        // Checked before the callback runs, since that may move the object again.
        EXPECT_EQ(stage() != nullptr, *sign == '+');
        if (then)
            then();
    }
    std::string* log;
    std::function<void()> whenAdded, whenRemoved;
};

// The members write to log through a pointer, so it is declared before them and outlives them.
struct Family {
    std::string log;
    Ref<Stage> stage = make<Stage>();
    Ref<Member> a = make<Member>(&log, "a"), b = make<Member>(&log, "b"), c = make<Member>(&log, "c");

    Family() { a->addChild(b); }
    // Hands over the log and empties it, so that each check sees only what came since the last.
    std::string heard() { return std::exchange(log, {}); }
};

TEST(Tree, TellsWhoComesOntoTheStageAndWhoLeavesIt) {
    Family family;
    auto& [log, stage, a, b, c] = family;
    stage->addChild(a);
    EXPECT_EQ(family.heard(), "+a+b");
    stage->addChild(c);
    stage->addChild(a);
    // The order is a, c again, so c is at index 1 below.
    stage->addChildAt(a.get(), 0);
    EXPECT_EQ(family.heard(), "+c") << "reordering tells nobody";
    EXPECT_EQ(stage->childIndex(c.get()), 1);
    c->addChild(a);
    EXPECT_EQ(family.heard(), "-a-b+a+b") << "another parent: left, then come";
    stage->removeAllChildren();
    EXPECT_EQ(family.heard(), "-c-a-b");
    // c has no parent any more, so this does nothing. Now c holds a and a holds b, and adding c to
    // b would close a circle; it is refused and c stays without a parent.
    stage->removeChild(c.get());
    b->addChild(c);
    EXPECT_EQ(c->parent(), nullptr) << "an object within itself";
    EXPECT_EQ(family.heard(), "");
}

// A parent hears before its children, so its listener can change the tree before they are told. A
// child that is off the stage by then hears nothing; one that was moved to a shown parent hears
// once, from that move. In the last case the child's listener starts a whole new round, and the
// interrupted one must not add to it.
TEST(Tree, NeverTellsOfAStateThatHasPassed) {
    struct {
        const char* what;
        std::function<void(Family&)> arrange;
        const char* heard;
    } cases[] = {
        {"the parent leaves within its own event", [](Family& f) { f.a->whenAdded = [&] { f.a->removeFromParent(); }; },
         "+a-a"},
        {"the parent takes its child out first",
         [](Family& f) { f.a->whenAdded = [&] { f.a->removeChild(f.b.get()); }; }, "+a"},
        {"the parent hands its child to one that is shown already",
         [](Family& f) {
             f.stage->addChild(f.c);
             f.a->whenAdded = [&] { f.c->addChild(f.b); };
         },
         "+c+a+b"},
        {"the child takes the parent away and back",
         [](Family& f) {
             f.b->whenAdded = [&] {
                 f.b->whenAdded = {};
                 f.a->removeFromParent();
                 f.stage->addChild(f.a);
             };
         },
         "+a+b-a-b+a+b"},
    };
    for (auto& [what, arrange, heard] : cases) {
        Family family;
        arrange(family);
        family.stage->addChild(family.a);
        EXPECT_EQ(family.heard(), heard) << what;
    }
}

TEST(Tree, TheLastWordOnAParentHolds) {
    Family family;
    auto& [log, stage, a, b, c] = family;
    Ref<Sprite> thief = make<Sprite>();
    stage->addChild(a);
    stage->addChild(c);
    stage->addChild(thief);
    // Empties the log of what the setup caused.
    family.heard();
    // Runs in the middle of the move to c, when b has left a. The thief's claim is older than the
    // outcome of that move, so c keeps b, and b hears of one leaving and one coming.
    b->whenRemoved = [&] { thief->addChild(b); };
    c->addChild(b);
    EXPECT_EQ(b->parent(), c.get());
    EXPECT_EQ(thief->childCount(), 0);
    EXPECT_EQ(family.heard(), "-b+b");
}

TEST(Tree, ObjectsOutliveTheirParents) {
    Ref<Shape> shape = make<Shape>();
    {
        Ref<Button> button = make<Button>();
        // Holds on to a part of the button, which then has to outlive it.
        Ref<Sprite> drawing(&button->drawing(Button::UP));
        drawing->addChild(shape);
        button.reset();
        // The parent is checked after the turn has ended; it must be null by then and not point to
        // the button that is gone.
        Turn::end();
        EXPECT_EQ(drawing->parent(), nullptr);
    }
    Turn::end();
    EXPECT_EQ(shape->parent(), nullptr);
}

Ref<Shape> rectangle(const Rectangle& area, double alpha = 1) {
    Ref<Shape> shape = make<Shape>();
    shape->fillRectangle(area, 0, alpha);
    return shape;
}

TEST(Tree, MeasuresWhatIsDrawn) {
    Ref<Sprite> row = make<Sprite>();
    EXPECT_EQ(row->bounds(), Rectangle());
    // Alpha 0 still takes up room: -10 to 20 together with 0 to 100 gives a width of 110.
    row->addChild(rectangle({-10, 0, 30, 20}, 0));
    Shape* wide = row->addChild(rectangle({0, 0, 100, 5}));
    EXPECT_EQ(row->bounds(), (Rectangle{-10, 0, 110, 20}));
    // A hidden child is not measured, but an object's own visibility does not matter to its own
    // bounds.
    wide->setVisible(false);
    row->setVisible(false);
    EXPECT_EQ(row->bounds(), (Rectangle{-10, 0, 30, 20}));
    EXPECT_EQ(row->box(), row->bounds());
    // Until a box is set it equals the bounds; setting it leaves the bounds alone.
    row->setBox(Rectangle{0, 0, 300, 40});
    EXPECT_EQ(row->box(), (Rectangle{0, 0, 300, 40}));

    Ref<Sprite> list = make<Sprite>(), other = make<Sprite>();
    list->addChild(row);
    list->setPosition(1000, 0.1);
    list->setScale(0.3);
    row->setPosition(0, 40);
    // Only the steps between row and list count, so list's own scale of 0.3 brings in no rounding.
    EXPECT_EQ(row->boundsIn(*list), (Rectangle{-10, 40, 30, 20})) << "exact whatever stands above";
    other->setScale(2);
    other->setX(1000);
    // Up through list and down into other: 30 * 0.3 / 2 = 4.5.
    EXPECT_NEAR(row->boundsIn(*other).width, 4.5, 1e-9);
    row->setVisible(true);
    // The row covers -10 to 20 and 40 to 60; the mask leaves 0 to 15 and 40 to 50. The row had to
    // be shown again to count at all.
    list->setMask(Rectangle{0, 0, 15, 50});
    EXPECT_EQ(list->bounds(), (Rectangle{0, 40, 15, 10}));
}

TEST(Tree, SizeActsByScale) {
    // Turned by 90 degrees, the side of 20 lies across: a width of 75 needs a scaleY of 3.75, and
    // a height of 30 a scaleX of 0.6. The last case has to find its way back from a scale of 0.
    struct {
        double scaleX, scaleY, rotation;
    } cases[] = {{1, 1, 0}, {-1, 1, 0}, {2, 0.5, 90}, {1, -3, -90}, {0.5, 1, 180}, {0, 0, 0}};
    for (auto [scaleX, scaleY, rotation] : cases) {
        Ref<Shape> shape = rectangle({0, 0, 50, 20});
        shape->setScaleX(scaleX);
        shape->setScaleY(scaleY);
        shape->setRotation(rotation);
        shape->setWidth(75);
        shape->setHeight(30);
        EXPECT_EQ(shape->width(), 75) << rotation;
        EXPECT_EQ(shape->height(), 30) << rotation;
        EXPECT_EQ(std::signbit(shape->scaleX()), std::signbit(scaleX)) << "mirrored as before";
    }
    Ref<Sprite> empty = make<Sprite>();
    // Nothing can be scaled to a width of 100 from 0, so the scale stays as it is.
    empty->setWidth(100);
    EXPECT_EQ(empty->scaleX(), 1);
}

TEST(Tree, ConvertsBetweenCoordinates) {
    Ref<Stage> stage = make<Stage>();
    Sprite* outer = stage->addChild(make<Sprite>());
    Sprite* inner = outer->addChild(make<Sprite>());
    outer->setPosition(100, 50);
    outer->setScaleX(-2);
    inner->setPosition(10, 10);
    inner->setRotation(90);
    // Turned, {5, 0} is {0, 5}, and moved {10, 15} in outer; then 100 - 2 * 10 = 80 and 50 + 15 =
    // 65.
    EXPECT_EQ(inner->localToGlobal({5, 0}), (Point{80, 65}));
    EXPECT_EQ(inner->globalToLocal({80, 65}), (Point{5, 0}));
    EXPECT_EQ(inner->parentToLocal({10, 15}), (Point{5, 0}));
    // A scale of 0 cannot be undone, so there is no point to return.
    inner->setScaleY(0);
    EXPECT_FALSE(inner->parentToLocal({10, 15}));
}

TEST(Tree, ShapesAreHitByTheirGeometry) {
    Ref<Shape> shape = rectangle({0, 0, 10, 10}, 0);
    shape->fillPolygon({{20, 0}, {40, 0}, {20, 20}}, 0);
    shape->strokeRectangle({100, 0, 50, 50}, 4, 0);
    for (Point point : {Point{5, 5}, {22, 15}, {99, 25}, {125, 49}})
        EXPECT_TRUE(shape->hits(point)) << point.x << ' ' << point.y;
    for (Point point : {Point{15, 5}, {38, 15}, {125, 25}})
        EXPECT_FALSE(shape->hits(point)) << point.x << ' ' << point.y;
    EXPECT_EQ(shape->bounds().right(), 152);
    EXPECT_EQ(shape->bounds().bottom(), 52);
}

struct KeyListener : Object {
    void onKey(const KeyboardEvent& event) {
        keys += char(event.keyCode);
        target = event.target();
        event.preventDefault();
    }
    std::string keys;
    EventDispatcher* target = nullptr;
};

TEST(Tree, KeysGoToTheFocusAndClimb) {
    Ref<Stage> stage = make<Stage>();
    Ref<KeyListener> listener = make<KeyListener>();
    Sprite* window = stage->addChild(make<Sprite>());
    Sprite* field = window->addChild(make<Sprite>());
    // Listens at the stage only, so the key has to climb there from the field, and its target must
    // still be the field.
    stage->addEventListener(KeyboardEvent::KEY_DOWN, listener.get(), &KeyListener::onKey);
    stage->setFocus(field);
    stage->dispatchKey(KeyboardEvent(KeyboardEvent::KEY_DOWN, 'A'));
    EXPECT_EQ(listener->target, field);
    // The focus goes even though the field left with its window and was not removed itself; the
    // next key then has the stage as its target.
    window->removeFromParent();
    EXPECT_EQ(stage->focus(), nullptr);
    KeyboardEvent back(KeyboardEvent::KEY_DOWN, 'B');
    // The listener's preventDefault must reach this very event, as it is asked for on back
    // afterwards.
    stage->dispatchKey(std::move(back));
    EXPECT_EQ(listener->target, stage.get());
    EXPECT_TRUE(back.defaultPrevented());
    EXPECT_EQ(listener->keys, "AB");
}

}  // namespace
