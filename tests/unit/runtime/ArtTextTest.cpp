/*
 * Parses pictures written as text and checks their header, labels, steps and pixels, then the
 * message for each kind of faulty text listed. Such a text has header lines, an empty line and
 * rows of keys, which a palette turns into colours.
 */
#include "runtime/layout/ArtText.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace {

const Palette PALETTE = Palette::parse("# key name hex\n0 ink 1b1226\nm honey ffc947\n", "palette");

TEST(ArtText, KeepsWhatTheHeaderSays) {
    ArtText art = ArtText::parse(
        "# a pair\r\nsize 2 1\nscale 3\npivot -1 4\nat 0 -3 -4 -2\nbox -2 -4 5 6\npart leftHand rightHand\nhides hair\n"
        "frames up strike\nplay idle up:10\nplay attack1 up:2 trigger1 strike:3:8 up:1:2:-4\n\n0m\nm.\n",
        "test");
    EXPECT_EQ(art.scale, 3);
    EXPECT_EQ(art.pivot, (Point{-1, 4}));
    EXPECT_EQ(art.at, (std::vector<Point>{{0, -3}, {-4, -2}}));
    EXPECT_EQ(art.box, (Rectangle{-2, -4, 5, 6}));
    EXPECT_EQ(art.parts, (std::vector<std::string>{"leftHand", "rightHand"}));
    EXPECT_EQ(art.hides, std::vector<std::string>{"hair"});
    // Frames count from 1 and can be asked for by name or by number; 0 says that there is no such
    // frame, as for 3 where there are two.
    EXPECT_EQ(art.frameNamed("strike"), 2);
    EXPECT_EQ(art.frameNamed("2"), 2);
    EXPECT_EQ(art.frameNamed("3"), 0);

    std::string run;
    for (const ArtText::Label& label : art.labels)
        run += label.name + " " + std::to_string(label.first) + "-" + std::to_string(label.last) + "; ";
    // The steps of both play lines stand in one list counted from 0. idle takes step 0 and attack1
    // the steps 1 to 3; trigger1 is written after the first of these, so it runs from 2 to the end
    // of attack1.
    EXPECT_EQ(run, "idle 0-0; attack1 1-3; trigger1 2-3; ");
    const ArtText::Step& last = art.steps[3];
    EXPECT_EQ((std::vector<int>{last.frame, last.ticks, last.dx, last.dy}), (std::vector<int>{1, 1, 2, -4}));
    // The second frame is the row with m and a dot: one opaque pixel of honey and one that is
    // fully transparent.
    EXPECT_EQ(art.pixels(2, PALETTE).bytes, (std::vector<std::uint8_t>{0xff, 0xc9, 0x47, 255, 0, 0, 0, 0}));
}

TEST(ArtText, NamesTheFaultAndItsLine) {
    const std::pair<const char*, const char*> CASES[] = {
        {"size 2 1\n\n0\n", "line 3: the row has 1 keys instead of 2"},
        {"size 1 2\n\n0\n", "there are 1 rows instead of 2"},
        {"size 1 1\n\n0\n0\n", "line 4: there are more rows"},
        {"\n0\n", "no size"},
        {"size 1 -1\n\n", "line 1: a picture needs"},
        {"size 99999999999 1\n\n", "no usable number"},
        {"size 1 1\nslize 1 1 1 1\n\n0\n", "line 2: \"slize 1 1 1 1\" is unknown"},
        {"size 2 2\nslice 1 0 1 0\n\n00\n00\n", "no middle"},
        {"size 1 1\nplay idle\n\n0\n", "a label and its steps"},
        {"size 1 1\nplay idle up:3\n\n0\n", "no frame \"up\""},
        {"size 1 1\nplay idle 1:3:\n\nx\n", "no key x"},
        {"size 1 1\nplay idle :\n\n0\n", "no step"},
    };
    for (auto [text, message] : CASES)
        try {
            // parse is given no palette, so a key missing from it can only show in pixels. Both
            // calls therefore belong in the try block.
            ArtText::parse(text, "ui/thing").pixels(1, PALETTE);
            // Without this, a faulty text that is accepted would pass unnoticed.
            ADD_FAILURE() << "taken: " << text;
        } catch (const std::runtime_error& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with("ui/thing")) << error.what();
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what();
        }
}

}  // namespace
