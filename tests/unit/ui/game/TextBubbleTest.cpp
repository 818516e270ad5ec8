/*
 * Checks where a TextBubble puts itself and its arrow around a target, and how a GameText counts
 * down to a date. The fixture doubles a logical screen of 800 by 480 onto a stage of 1600 by 960,
 * and all positions are compared in the logical units of screen, so a helper that mixed up the two
 * would be off by a factor of two.
 */
#include "ui/game/TextBubble.h"

#include <gtest/gtest.h>

#include "Main.h"
#include "model/date/ServerClock.h"
#include "model/game/GameTextRef.h"
#include "model/xml/XMLDocument.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "ui/game/GameText.h"

namespace {

struct Bubbles : testing::Test {
    Ref<Stage> stage = make<Stage>();
    Ref<Main> main = make<Main>(stage.get());
    // The logical screen, on a device of twice its size.
    Ref<Sprite> screen = make<Sprite>();

    Bubbles() {
        stage->setSize(1600, 960);
        stage->addChild(screen);
        screen->setScale(2);
    }
    // Turn::end has to follow the release of main and stage, and members are destroyed only after
    // this body.
    ~Bubbles() override {
        main.reset();
        stage.reset();
        Turn::end();
    }
};

TEST_F(Bubbles, PointAtTheirTargetAndKeepToTheScreen) {
    // The tip lies 10 away from the middle of the target's facing edge. For a target at (300,
    // 200), 40 by 20 in size, that is (320, 190) above, (320, 230) below and (350, 210) to the
    // right. In the pushed cases the bubble has to shift to stay on the screen while the arrow
    // still meets the target.
    const struct {
        const char* what;
        TextBubble::ArrowPosition position;
        Point target;  // its upper left corner; 40 by 20
        const char* arrow;
        Point tip;  // where the arrow's origin should be
    } cases[] = {
        {"above", TextBubble::ARROW_POSITION_DOWN, {300, 200}, "arrowBottom", {320, 190}},
        {"below", TextBubble::ARROW_POSITION_UP, {300, 200}, "arrowTop", {320, 230}},
        {"beside", TextBubble::ARROW_POSITION_LEFT, {300, 200}, "arrowLeft", {350, 210}},
        {"pushed aside", TextBubble::ARROW_POSITION_DOWN, {5, 200}, "arrowBottom", {25, 190}},
        {"pushed back", TextBubble::ARROW_POSITION_UP, {755, 200}, "arrowTop", {775, 230}},
        {"pushed up", TextBubble::ARROW_POSITION_RIGHT, {700, 440}, "arrowRight", {690, 450}},
    };
    for (const auto& c : cases) {
        Ref<Shape> target = make<Shape>();
        target->fillRectangle({0, 0, 40, 20}, 0);
        target->setPosition(c.target.x, c.target.y);
        // Earlier targets and bubbles stay on the screen; each bubble is compared with its own
        // target only.
        screen->addChild(target);
        Ref<TextBubble> bubble =
            make<TextBubble>("A text that takes more than one line.", c.position, target.get(), 0, 120);
        screen->addChild(bubble);
        const DisplayObject& arrow = bubble->part<DisplayObject>(c.arrow);
        EXPECT_NEAR(bubble->x() + arrow.x(), c.tip.x, 0.5) << c.what;
        EXPECT_NEAR(bubble->y() + arrow.y(), c.tip.y, 0.5) << c.what;
        const Rectangle drawn = bubble->boundsIn(*screen);
        // A margin of 5 is kept at the left, right and bottom, with half a unit of tolerance; the
        // top is not checked.
        EXPECT_TRUE(drawn.x >= 4.5 && drawn.right() <= 795.5 && drawn.bottom() <= 475.5) << c.what;
        const Rectangle frame = bubble->part<DisplayObject>("border").boundsIn(*screen);
        const Rectangle text = bubble->part<DisplayObject>("displayTxt").boundsIn(*screen);
        // The union with the text equals the frame only if the text lies wholly inside it.
        EXPECT_EQ(frame.united(text), frame) << c.what;
        EXPECT_FALSE(frame.intersects(target->boundsIn(*screen))) << c.what;
    }
}

TEST_F(Bubbles, CountDownToADate) {
    // Stops the clock, so that the full 1500 ms are left when the text is built.
    RunClock::step(0);
    const XMLDocument row("<text content='Ends in ' size='20' center='1' position='50,40'/>");
    GameTextRef ref(row.root());
    ref.date = ServerClock::getDate() + 1500;
    Ref<GameText> text = make<GameText>(ref);
    const TextField& field = text->part<TextField>("contentTxt");
    EXPECT_NE(field.text(), "Ends in ");
    const Rectangle drawn = text->matrix() * text->bounds();
    // The given position is where the middle of the text goes, not its upper left corner.
    EXPECT_EQ((Point{drawn.x + drawn.width / 2, drawn.y + drawn.height / 2}), (Point{50, 40}));
    RunClock::step(1600);
    Timers::run();
    // The date is 100 ms past by now; the rest stays at 0 instead of turning negative, and the
    // time disappears from the text.
    EXPECT_EQ(text->getMilliseconds(), 0);
    EXPECT_EQ(field.text(), "Ends in ");
}

}  // namespace
