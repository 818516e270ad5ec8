#include "runtime/time/PropertyTween.h"

#include <gtest/gtest.h>

#include <string>

#include "runtime/display/Sprite.h"
#include "runtime/time/RunClock.h"

namespace {

struct PropertyTweenTest : testing::Test {
    void SetUp() override { RunClock::step(0); }
    void TearDown() override {
        PropertyTween::clear();
        RunClock::reset();
    }
    void pass(std::int64_t milliseconds) {
        RunClock::step(milliseconds);
        PropertyTween::run();
    }
    TweenOptions linear(double delay = 0, char sign = 0) {
        return {.ease = ease::linear, .delay = delay, .complete = [this, sign] { log += sign; }};
    }

    Ref<Sprite> object = make<Sprite>();
    std::string log;
};

TEST_F(PropertyTweenTest, MovesFromWhereTheObjectStandsWhenItStarts) {
    PropertyTween::to(object.get(), 1, {.x = 100, .alpha = 0}, linear());
    PropertyTween::to(object.get(), 1, {.y = 10}, linear(0.5, 'y'));
    object->setY(-30);
    pass(500);
    EXPECT_EQ(object->x(), 50);
    EXPECT_EQ(object->alpha(), 0.5);
    pass(250);
    EXPECT_EQ(object->y(), -20);
    EXPECT_EQ(log, "");
    pass(5000);
    EXPECT_EQ(object->x(), 100);
    EXPECT_EQ(object->y(), 10);
    EXPECT_EQ(log, std::string({'\0', 'y'}));
    EXPECT_FALSE(PropertyTween::anyRunning());
}

TEST_F(PropertyTweenTest, ANewerTweenTakesOverWhatItSharesFromItsStartOn) {
    PropertyTween::to(object.get(), 1, {.x = 100}, linear(0, 'a'));
    PropertyTween::to(object.get(), 1, {.x = 100, .y = 100}, linear(0, 'b'));
    PropertyTween::to(object.get(), 1, {.x = -50}, linear(0.5, 'c'));
    pass(400);
    EXPECT_EQ(object->x(), 40);
    pass(100);
    EXPECT_EQ(object->x(), 40) << "from here on the third";
    pass(500);
    EXPECT_EQ(object->x(), -5);
    EXPECT_EQ(object->y(), 100);
    EXPECT_EQ(log, "b") << "the first was left with nothing";
    pass(500);
    EXPECT_EQ(log, "bc");
}

TEST_F(PropertyTweenTest, TweensThatFollowEachOtherAllRun) {
    const double step = 0.0375;  // no whole number of milliseconds
    const double places[] = {8, -6, 4, -2, 0};
    for (int i = 0; i < 5; ++i)
        PropertyTween::to(object.get(), step, {.x = places[i]}, linear(i * step, char('0' + i)));
    double least = 0, most = 0;
    for (int i = 0; i < 200; ++i) {
        pass(1);
        least = std::min(least, object->x());
        most = std::max(most, object->x());
    }
    EXPECT_EQ(log, "01234");
    EXPECT_EQ(object->x(), 0);
    EXPECT_NEAR(least, -6, 0.2);
    EXPECT_NEAR(most, 8, 0.2);
}

TEST_F(PropertyTweenTest, HoldsWhatItMovesAndEndsWithItsOwner) {
    Ref<Object> owner = make<Object>();
    Weak<Sprite> moved = object;
    PropertyTween::to(object.get(), 1, {.x = 100}, {.complete = [this] { log += 'm'; }});
    PropertyTween::to(object.get(), 1, {.y = 100}, {.owner = owner.get(), .complete = [this] { log += 'o'; }});
    object.reset();
    pass(100);
    double reached = moved->y();
    EXPECT_GT(reached, 0);
    owner.reset();
    Turn::end();
    pass(100);
    EXPECT_EQ(moved->y(), reached);
    pass(900);
    Turn::end();
    EXPECT_EQ(log, "m");
    EXPECT_FALSE(moved);
}

TEST_F(PropertyTweenTest, CompletionsMayStopAndStart) {
    Ref<Sprite> other = make<Sprite>();
    PropertyTween::to(object.get(), 0.1, {.x = 1}, {.complete = [&] {
                          PropertyTween::stop(other.get());
                          PropertyTween::to(object.get(), 0.1, {.x = 2}, linear(0, 'n'));
                      }});
    PropertyTween::to(other.get(), 0.1, {.x = 1}, linear(0, '?'));
    pass(100);
    EXPECT_EQ(object->x(), 1);
    EXPECT_TRUE(PropertyTween::running(object.get()));
    EXPECT_FALSE(PropertyTween::running(other.get()));
    pass(100);
    EXPECT_EQ(object->x(), 2);
    EXPECT_EQ(log, "n");
}

}  // namespace
