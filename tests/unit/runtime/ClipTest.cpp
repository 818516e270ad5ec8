/*
 * Builds a small animated clip in memory, packs it into its file form, reads it back and checks
 * how it plays and how broken files are refused. The playing tests get their clip from clipOf,
 * which goes through pack and ClipFile::read, so they cover the file form too. Frames count from
 * 1, and Clip::advanceAll moves what is on the stage by one frame. The last two tests damage the
 * data, first in known ways and then at random.
 */
#include <gtest/gtest.h>

#include <random>

#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Stage.h"
#include "runtime/layout/ClipArt.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/platform/Log.h"

namespace {

// Five frames: a lamp in all of them, a moth from 2 to 3 and again in 5, in which it stands elsewhere.
ClipArt art() {
    ClipArt art;
    art.palette = {0xffc947ff};
    art.pictures = {{2, 1, {}, {1, 0}}, {1, 1, {}, {1}}};
    // Clip 0 is the lamp's own animation of three frames, and clip 1 holds it in its lamp slot; a
    // slot may name an earlier clip only, and -1 stands for pictures. A key holds until the next
    // one of its slot, so the lamp is at x 4 in frames 1 and 2 and at 8 from frame 3 on. The
    // moth's key without a picture takes it out in frame 4.
    art.clips = {
        {3, {}, {{"", -1, {{1, true, 0, {}}, {2, true, 1, {}}}}}},
        {5,
         {{"idle", 1}, {"attack", 2}, {"trigger", 3}},
         {{"lamp", 0, {{1, true, -1, {.x = 4}}, {3, true, -1, {.x = 8}}}},
          {"moth", -1, {{2, true, 1, {}}, {4, false}, {5, true, 1, {.y = -6}}}}}},
    };
    return art;
}

Ref<Clip> clipOf(const ClipArt& art) {
    return make<Clip>(ClipFile::read(art.pack(), "lamp"));
}

std::string shown(const Clip& clip) {
    std::string names;
    for (const Ref<DisplayObject>& child : clip.childrenNow())
        names += child->name() + " ";
    return names;
}

TEST(Clip, ShowsWhatItsFramesSay) {
    Ref<Clip> clip = clipOf(art());
    EXPECT_EQ(clip->totalFrames(), 5);
    EXPECT_EQ(shown(*clip), "lamp ");
    // The moth can be fetched in frame 1 already, though it is first shown in frame 2.
    Bitmap& moth = clip->part<Bitmap>("moth");
    EXPECT_TRUE(clip->gotoAndStop("trigger"));
    EXPECT_EQ(shown(*clip), "lamp moth ");
    EXPECT_EQ(clip->part<Clip>("lamp").x(), 8);
    clip->nextFrame();
    EXPECT_EQ(shown(*clip), "lamp ");
    // Frame 4 has no label of its own and keeps the last one before it.
    EXPECT_EQ(clip->currentLabel(), "trigger");
    // A number past the end leads to the last frame, whereas the unknown label further down
    // changes nothing and returns false.
    clip->gotoAndStop(99);
    EXPECT_EQ(clip->currentFrame(), 5);
    EXPECT_EQ(clip->childAt(1), &moth) << "one object for the clip's life";
    EXPECT_EQ(moth.y(), -6);
    EXPECT_FALSE(clip->gotoAndPlay("walk"));
    EXPECT_EQ(clip->currentFrame(), 5);
}

TEST(Clip, LeavesAloneWhatCodeHasChanged) {
    Ref<Clip> clip = clipOf(art());
    Clip& lamp = clip->part<Clip>("lamp");
    Ref<Bitmap> added = make<Bitmap>();
    lamp.gotoAndStop(2);
    lamp.setVisible(false);
    lamp.addChild(added);
    // Frame 3 has a key for the lamp, which moves it but must not undo the frame, the visibility
    // or the child set above.
    clip->gotoAndStop(3);
    EXPECT_EQ(lamp.currentFrame(), 2);
    EXPECT_FALSE(lamp.visible());
    // Its own picture and the added one.
    EXPECT_EQ(lamp.childCount(), 2);

    clip->removeChild(&lamp);
    clip->gotoAndStop(1);
    EXPECT_EQ(shown(*clip), "") << "what was taken out stays out";
    // Frame 1 would put the lamp at 4; it keeps the 8 that frame 3 gave it.
    EXPECT_EQ(lamp.x(), 8) << "and is not moved";
}

TEST(Clip, RunsOnTheStageOnly) {
    Ref<Stage> stage = make<Stage>();
    Ref<Clip> clip = clipOf(art());
    // The clip is not on a stage yet, so this must pass it by.
    Clip::advanceAll();
    EXPECT_EQ(clip->currentFrame(), 1);
    stage->addChild(clip);
    std::string frames;
    for (int i = 0; i < 6; ++i) {
        Clip::advanceAll();
        frames += std::to_string(clip->currentFrame()) + std::to_string(clip->part<Clip>("lamp").currentFrame()) + " ";
    }
    // Each pair is the frame of the clip and then that of the lamp. With five and three frames
    // they start over at different times: 33 is followed by 41, and 52 by 13.
    EXPECT_EQ(frames, "22 33 41 52 13 21 ");
    clip->nextFrame();
    Clip::advanceAll();
    EXPECT_EQ(clip->currentFrame(), 3) << "a step stops it";
}

struct ClipFileTest : testing::Test {
    std::string log;
    ClipFileTest() {
        setLogSink([this](const std::string& line) { log += line + "\n"; });
    }
    // The sink holds a pointer to this fixture and must not outlive it.
    ~ClipFileTest() override { setLogSink({}); }
};

TEST_F(ClipFileTest, NamesTheFault) {
    const std::pair<void (*)(ClipArt&), const char*> CASES[] = {
        {[](ClipArt& art) { art.pictures[0].cells[0] = 2; }, "a colour that is not there"},
        {[](ClipArt& art) { art.pictures[0] = {}; }, "an impossible size"},
        {[](ClipArt& art) { art.pictures.resize(1); }, "names no picture"},
        {[](ClipArt& art) { art.clips[0].frames = 0; }, "an impossible length"},
        {[](ClipArt& art) { art.clips[1].labels[0].frame = 6; }, "a label lies outside"},
        {[](ClipArt& art) { art.clips[1].slots[0].keys[0].frame = 4; }, "a key lies outside"},
        {[](ClipArt& art) { art.clips[1].slots[0].clip = 1; }, "no earlier clip"},
        {[](ClipArt& art) { art.clips[1].slots[0].keys[0].place.x = NAN; }, "an impossible place"},
        {[](ClipArt& art) { art.clips.clear(); }, "it has no clip"},
        {[](ClipArt& art) {
             // Each new clip holds the one before it twice, so the objects double every time.
             // After 39 rounds there would be 2 to the power of 39 copies of clip 1, about 550
             // billion, from a very small file.
             for (int i = 1; i < 40; ++i)
                 art.clips.push_back({1, {}, {{"", i, {{}}}, {"", i, {{}}}}});
         },
         "too many objects"},
    };
    for (auto [breakArt, message] : CASES) {
        // Every case damages a fresh copy, so that an earlier fault cannot hide the one expected
        // here.
        ClipArt broken = art();
        breakArt(broken);
        log.clear();
        EXPECT_EQ(ClipFile::read(broken.pack(), "npc/lamp"), nullptr) << message;
        EXPECT_NE(log.find("npc/lamp"), std::string::npos) << log;
        EXPECT_NE(log.find(message), std::string::npos) << log;
    }
}

TEST_F(ClipFileTest, TakesAnyBytes) {
    // The fixed seed makes every run try the same files.
    std::mt19937 random(7);
    const std::vector<std::uint8_t> whole = art().pack(false);
    int sound = 0;
    for (int round = 0; round < 5000; ++round) {
        std::vector<std::uint8_t> file = whole;
        // Changes up to three bytes. Two out of three new values lie between 0 and 7, which can
        // still pass as small counts or indices and so get deeper into the reading.
        for (unsigned i = random() % 4; i > 0; --i)
            file[random() % file.size()] = std::uint8_t(random() % 3 ? random() % 8 : random());
        // About one file in four is also cut short, possibly to nothing.
        if (random() % 4 == 0)
            file.resize(random() % file.size());
        const std::shared_ptr<const Timeline> timeline = ClipFile::read(file, "broken");
        if (!timeline)
            continue;
        ++sound;
        // What was accepted must also be usable, so it is built, played to one frame beyond the
        // original five, measured and released.
        Ref<Clip> clip = make<Clip>(timeline);
        for (int frame = 1; frame <= 6; ++frame)
            clip->gotoAndStop(frame);
        clip->bounds();
        clip.reset();
        Turn::end();
    }
    EXPECT_GT(sound, 500) << "the check must reach beyond the first fault";
}

}  // namespace
