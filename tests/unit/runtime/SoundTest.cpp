#include "runtime/audio/Sound.h"

#include <gtest/gtest.h>

#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

struct SoundTest : testing::Test {
    SoundTest() { RunClock::step(0); }
    ~SoundTest() override {
        Timers::clear();
        RunClock::reset();
    }
    void pass(double seconds) {
        RunClock::step(std::int64_t(1000 * seconds));
        Timers::run();
    }

    static Ref<Sound> open(const std::string& path) {
        const std::string file = packagedFile(path).value();
        return make<Sound>(std::span(reinterpret_cast<const std::uint8_t*>(file.data()), file.size()), path);
    }
};

struct EndListener : Object {
    explicit EndListener(SoundChannel& channel) { channel.addEventListener(Event::COMPLETE, this, &EndListener::end); }
    void end() { ++ends; }
    int ends = 0;
};

TEST_F(SoundTest, TellsItsEndAlsoWithoutADevice) {
    const Ref<Sound> sound = open("audio/sound/levelup.ogg");
    ASSERT_GT(sound->seconds(), 1);
    const Ref<SoundChannel> channel = SoundChannel::play(*sound, 500), stopped = SoundChannel::play(*sound);
    const Ref<EndListener> listener = make<EndListener>(*channel), other = make<EndListener>(*stopped);
    pass(0.25);
    stopped->stop();
    EXPECT_EQ(channel->position(), 750);
    EXPECT_EQ(listener->ends, 0);
    pass(sound->seconds());
    EXPECT_EQ(listener->ends, 1);
    EXPECT_FALSE(channel->playing());
    EXPECT_EQ(other->ends, 0);
    EXPECT_EQ(stopped->position(), 250);
}

TEST_F(SoundTest, GoesOnFromThePlaceThatTheFileNames) {
    const Ref<Sound> sound = open("audio/music/victory.ogg");
    const Ref<SoundChannel> channel = SoundChannel::play(*sound, 0, 1, true);
    pass(sound->seconds() + 1);
    EXPECT_TRUE(channel->playing());
    EXPECT_GT(channel->position(), 15'000);
    EXPECT_LT(channel->position(), 30'000);
}

TEST_F(SoundTest, BrokenFilesAreSilent) {
    std::string log;
    setLogSink([&](const std::string& line) { log += line; });
    const std::uint8_t bytes[] = {'O', 'g', 'g', 'S', 0, 2};
    const Ref<Sound> sound = make<Sound>(bytes, "assets/x.ogg");
    setLogSink(nullptr);
    EXPECT_EQ(sound->seconds(), 0);
    EXPECT_NE(log.find("assets/x.ogg"), log.npos);
    const Ref<SoundChannel> channel = SoundChannel::play(*sound);
    pass(0);
    EXPECT_FALSE(channel->playing());
}

}  // namespace
