/*
 * Plays the labelled ranges of a small clip and compares, turn by turn, the frames shown and the
 * events sent with strings written by hand. Creature builds the clip and logs its events; the
 * fixture puts it on a stage, and frames() moves the clock, the timers and the clips in a fixed
 * order. The tests cover loops, end labels, speeds and time spent off the stage.
 */
#include "model/assets/ClipAsset.h"

#include <gtest/gtest.h>

#include "Main.h"
#include "events/assets/AssetEvent.h"
#include "runtime/display/Stage.h"
#include "runtime/layout/Timeline.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

// A creature of twelve frames. It writes down the frames that it shows, and in between what it is told.
struct Creature : ClipAsset {
    // A label gives the first frame of its range, which runs up to the next label: idle is 1 to 3,
    // hit 4 to 5, fall 10 to 12. triggerBlow does not end attack1, which goes on to 9.
    Creature() {
        auto timeline = std::make_shared<Timeline>();
        timeline->frames = 12;
        timeline->labels = {{"idle", 1}, {"hit", 4}, {"attack1", 6}, {"triggerBlow", 8}, {"fall", 10}};
        clip = make<Clip>(timeline);
        setObject(clip.get());
        addEventListener(AssetEvent::ANIMATION_END, this, &Creature::onEnd);
        addEventListener(AssetEvent::ANIMATION_TRIGGER, this, &Creature::onTrigger);
    }
    void onEnd() { log += " end"; }
    void onTrigger() { log += " " + label(); }

    Ref<Clip> clip;
    std::string log;
};

struct ClipAssetTest : testing::Test {
    ClipAssetTest() {
        RunClock::step(0);
        stage->addChild(creature);
    }
    ~ClipAssetTest() override {
        Timers::clear();
        RunClock::reset();
    }
    // Each turn logs its events before its frame number, because the frame is added last. The log
    // is cleared first, so a call returns only its own turns.
    std::string frames(int count) {
        for (creature->log.clear(); count > 0; --count) {
            // At speed 1 one such step moves the clip by one frame, as the table below shows.
            RunClock::step(34);
            Timers::run();
            Clip::advanceAll();
            stage->dispatchEvent(Stage::ENTER_FRAME);
            creature->log += " " + std::to_string(creature->clip->currentFrame());
        }
        return creature->log;
    }

    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
    Ref<Creature> creature = make<Creature>();
};

TEST_F(ClipAssetTest, PlaysLabelledRanges) {
    // The start frame is not in the strings, since the first turn has already moved on: hit starts
    // on 4 and logs 5. With an end label, the end is told once and that range then loops, even
    // after a play that does not loop. A missing label ends at once if it does not loop; if it
    // loops, it holds its frame and tells no end.
    const struct {
        const char* label;
        bool loop;
        const char* endLabel;
        const char* shown;
    } cases[] = {
        {"idle", true, "", " 2 3 1 2 3 1 2 3"},
        {"hit", false, "", " 5 5 5 5 5 5 5 5"},
        {"hit", false, "idle", " 5 end 1 2 3 1 2 3 1"},
        {"attack1", false, "idle", " 7 triggerBlow 8 9 end 1 2 3 1 2"},
        {"attack1", true, "", " 7 triggerBlow 8 9 8 9 8 9 8"},
        {"fall", true, "idle", " 11 10 11 10 11 10 11 10"},
        {"fall", false, "", " 11 12 12 12 12 12 12 12"},
        {"missing", true, "", " 2 2 2 2 2 2 2 2"},
        {"missing", false, "hit", " end 4 5 4 5 4 5 4 5"},
    };
    for (const auto& c : cases) {
        creature->stopAnimation();
        creature->goToFrame(1);
        EXPECT_TRUE(creature->playAnimation(c.label, c.loop, 1, c.endLabel));
        // A second play is refused while one is under way and must leave it untouched. That is
        // also why each case begins with stopAnimation().
        EXPECT_FALSE(creature->playAnimation("hit"));
        EXPECT_EQ(frames(8), c.shown) << c.label << " " << c.endLabel;
    }
}

TEST_F(ClipAssetTest, PlaysFasterByAClockOfItsOwn) {
    // At double speed all of hit fits into the first turn, so the end is logged before any of its
    // frames. idle then goes on at one frame a turn.
    creature->playAnimation("hit", false, 2, "idle");
    EXPECT_EQ(frames(3), " end 2 3 1");
    creature->stopAnimation();
    // Half speed covers in six turns what full speed covers in about three.
    creature->playAnimation("idle", true, 0.5);
    EXPECT_EQ(frames(6), " 2 2 3 3 1 2");
}

// Time away is not caught up on: after two turns off the stage the clip goes on from 1 to 2, not
// to 4.
TEST_F(ClipAssetTest, StandsWhileItIsOffTheStage) {
    creature->playAnimation("idle");
    stage->removeChild(creature.get());
    EXPECT_EQ(frames(2), " 1 1");
    stage->addChild(creature);
    EXPECT_EQ(frames(2), " 2 3");
}

}  // namespace
