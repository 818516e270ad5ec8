/*
 * Checks which music track plays and from where, and that sounds are loaded only when they would
 * be heard. The fixture fills the sound and music books from small tables and moves the clock by
 * hand; pass() then lets loads, timers and tweens go on. Playback is seen only through
 * getMusicPosition() and loaded(). The books, the manager and the saved volume are global, so the
 * destructor puts them all back.
 */
#include "model/audio/AudioManager.h"

#include <gtest/gtest.h>

#include "model/music/MusicBook.h"
#include "model/sound/SoundBook.h"
#include "model/utility/SaveState.h"
#include "model/xml/XMLDocument.h"
#include "runtime/time/PropertyTween.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

struct AudioManagerTest : testing::Test {
    AudioManagerTest() {
        RunClock::step(0);
        // The pool names "B" for the link "b", which works because links ignore case, and "none",
        // for which there is no row.
        SoundBook::init(XMLDocument(R"(<data>
            <sound link="Quiet" url="gold.ogg"/> <sound link="b" url="gold.ogg" volume="1"/>
            <sound link="click" url="buttonclick.ogg" loadImmediately="true"/>
            <pool id="2" link="Pool" sounds="B,none"/>
        </data>)")
                            .root());
        MusicBook::init(XMLDocument(R"(<data>
            <music link="town" url="town.ogg" volume="0.8"/> <music link="shore" url="shore.ogg" volume="1"/>
        </data>)")
                            .root());
    }
    ~AudioManagerTest() override {
        AudioManager::clear();
        SoundBook::init({});
        MusicBook::init({});
        PropertyTween::clear();
        Timers::clear();
        RunClock::reset();
        saveState().clear();
    }
    // The clock moves first, so that timers and tweens see the new time. pass(0) moves no time but
    // runs what is already due, which lets a requested track start.
    void pass(std::int64_t milliseconds) {
        RunClock::step(milliseconds);
        Timers::run();
        PropertyTween::run();
    }
};

TEST_F(AudioManagerTest, OnlyTheTrackAskedForLastStarts) {
    AudioManager::playMusicLink("town", true, true, 8000);
    // The stop comes between the request and the end of the load, so the finished load must not
    // start the track.
    AudioManager::stopMusic();
    pass(0);
    EXPECT_EQ(AudioManager::getMusicPosition(), 0) << "stopped while it was loading";
    AudioManager::clearLocalCache();
    AudioManager::playMusicLink("town");
    // Neither this request nor the unknown link after it may leave a trace: once shore plays, its
    // position is 7000 + 250 = 7250, counted from the last request and not from 9000.
    AudioManager::playMusicLink("shore", true, true, 9000);
    AudioManager::playMusicLink("no such track");
    EXPECT_EQ(AudioManager::getMusicPosition(), 0);
    AudioManager::playMusicLink("Shore", true, true, 7000);
    pass(0);
    pass(250);
    EXPECT_EQ(AudioManager::getMusicPosition(), 7250);
    AudioManager::clearLocalCache();
    EXPECT_FALSE(MusicBook::lookup("shore")->loaded());
    AudioManager::playMusicLink("town", true, false, 1000);
    pass(0);
    EXPECT_EQ(AudioManager::getMusicPosition(), 1000);
    AudioManager::stopMusic();
    EXPECT_EQ(AudioManager::getMusicPosition(), 0);
}

TEST_F(AudioManagerTest, FetchesNoSoundThatIsNotHeard) {
    pass(0);
    EXPECT_TRUE(SoundBook::lookup("click")->loaded()) << "it must never come late";
    const Ref<SoundRef> sound = SoundBook::lookup("b");
    // Tells whether `b` is loaded after a play. A loaded sound would spoil a later check for
    // false, so the one case that expects true comes last.
    auto loadsFor = [&](auto play) {
        play();
        pass(0);
        return sound->loaded();
    };
    // Pauses are counted: after two pauses and one unpause the manager is still paused, and that
    // keeps sounds from loading as well as music. The second unpause further down frees it.
    AudioManager::pauseMusic();
    AudioManager::pauseMusic();
    AudioManager::unpauseMusic();
    EXPECT_FALSE(loadsFor([] { AudioManager::playSoundLink("b"); })) << "an advert still plays";
    AudioManager::unpauseMusic();
    EXPECT_FALSE(loadsFor([] { AudioManager::playSoundLink("b", 0); }));
    saveState().setSoundVolume(0);
    EXPECT_FALSE(loadsFor([] { AudioManager::playSoundLink("b"); }));
    saveState().setSoundVolume(1);
    // The pool also lists a name without a sound, so one play need not reach `b`; fifty leave
    // ample room for it.
    EXPECT_TRUE(loadsFor([] {
        for (int i = 0; i < 50; ++i)
            AudioManager::playSoundPoolLink("pool");
    }));
}

}  // namespace
