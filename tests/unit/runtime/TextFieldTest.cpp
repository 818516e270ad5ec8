/*
 * Draws text fields off screen and compares the pixels with what the fields say of themselves. The
 * fixture puts one field with Latin and Chinese text on the stage of a small application. draw()
 * runs a pass and reads the picture back, and ink() narrows it to the rectangle that holds
 * something. The later tests need no pixels and check scrolling, links and growth.
 */
#include "runtime/text/TextField.h"

#include <gtest/gtest.h>

#include "runtime/platform/Application.h"
#include "runtime/render/Renderer.h"
#include "runtime/text/Utf.h"

namespace {

struct Drawn : testing::Test {
    Application application{{.width = 160, .height = 120, .offscreen = true, .steppedTime = true}};
    Ref<TextField> field = make<TextField>();

    Drawn() {
        application.stage().addChild(field);
        field->setWidth(150);
        field->setHeight(60);
        field->setText("Sword 月光之剑");
    }
    std::vector<std::uint8_t> draw() {
        // The pass has to come first, or the picture read back would lack what the test has just
        // changed.
        application.pass(true);
        return application.renderer().readBack().bytes;
    }
    // The rectangle around all pixels that are not black.
    Rectangle ink() {
        const std::vector<std::uint8_t> bytes = draw();
        Rectangle result;
        // Four bytes make a pixel, and only the first is looked at. Byte 1288 is pixel 322, at
        // column 2 of row 2. The 160 must match the width given to the application.
        for (std::size_t i = 0; i < bytes.size(); i += 4)
            if (bytes[i] > 0)
                result = result.united({double(i / 4 % 160), double(i / 4 / 160), 1, 1});
        return result;
    }
};

TEST_F(Drawn, StandsWhereItIsMeasured) {
    for (const TextFormat::Align align : {TextFormat::LEFT, TextFormat::CENTER, TextFormat::RIGHT}) {
        field->setFormat({16, 0xFFFFFF, align});
        // ink() counts whole pixels, hence the tolerance of 1.5 at each edge.
        const Rectangle measured = field->inkBounds(), drawn = ink();
        EXPECT_NEAR(drawn.x, measured.x, 1.5);
        EXPECT_NEAR(drawn.y, measured.y, 1.5);
        EXPECT_NEAR(drawn.right(), measured.right(), 1.5);
        EXPECT_NEAR(drawn.bottom(), measured.bottom(), 1.5);
    }
    field->setOutlined(true);
    const Rectangle measured = field->inkBounds(), drawn = ink();
    EXPECT_NEAR(drawn.x, measured.x - 1, 1.5);
    EXPECT_NEAR(drawn.bottom(), measured.bottom() + 2, 1.5) << "the edge is thicker below";
}

TEST_F(Drawn, LeavesLineBreaksUnseen) {
    field->setMultiline(true);
    field->setText("\n \n");
    EXPECT_TRUE(ink().empty());
}

TEST_F(Drawn, OutlivesFullGlyphPages) {
    const std::vector<std::uint8_t> before = draw();
    Ref<TextField> other = make<TextField>();
    application.stage().addChild(other);
    // Beyond the right edge of the 160 pixels, so that the other field's signs never show in the
    // picture compared below.
    other->setX(1000);
    other->setFontSize(90);
    // Some thousand signs, each once.
    for (char32_t first = 0x4E00; first < 0x5E00; first += 256) {
        std::u32string signs;
        for (char32_t sign = first; sign < first + 256; ++sign)
            signs += sign;
        other->setText(toUtf8(signs));
        application.pass(true);
    }
    // After 4096 signs at size 90, in 16 passes of 256, the first field must still come out the
    // same, byte for byte.
    EXPECT_EQ(draw(), before);
}

TEST_F(Drawn, ScrollsByLines) {
    field->setMultiline(true);
    field->setText("1\n2\n3\n4\n5\n6");
    EXPECT_EQ(field->lineCount(), 6);
    EXPECT_EQ(field->visibleLines(), 3);
    // Lines count from 1. With 6 lines and 3 in view the last possible first line is 6 - 3 + 1 =
    // 4, so 9 is cut down to it.
    field->setFirstVisibleLine(9);
    EXPECT_EQ(field->firstVisibleLine(), 4);
    field->removeFirstLine();
    // The leading break starts a line of its own, so there are 6 lines again and "5", "6" and
    // "seven" are in view. The link comes back without its "event:".
    field->appendHtml("<br><a href='event:7'>seven</a>");
    EXPECT_EQ(field->text(), "2\n3\n4\n5\n6\nseven");
    EXPECT_EQ(field->firstVisibleLine(), 4);
    EXPECT_EQ(field->linkAt({10, 50}), "7");
    EXPECT_EQ(field->linkAt({10, 30}), "");
    EXPECT_EQ(field->linkAt({100, 50}), "") << "beside the text";
}

TEST_F(Drawn, GrowsWithItsText) {
    // Taken before the field begins to grow: growing to both sides must keep this middle, even
    // when the text is empty.
    const double middle = field->x() + field->width() / 2;
    field->setAutoSize(TextField::GROW_BOTH);
    for (const char* text : {"a", "a longer one", ""}) {
        field->setText(text);
        EXPECT_EQ(field->width(), field->textWidth() + 2 * TextField::MARGIN);
        EXPECT_EQ(field->x() + field->width() / 2, middle);
    }
}

}  // namespace
