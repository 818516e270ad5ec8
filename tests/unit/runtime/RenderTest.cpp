#include <gtest/gtest.h>

#include <memory>

#include "runtime/display/Bitmap.h"
#include "runtime/display/Shape.h"
#include "runtime/platform/Application.h"
#include "runtime/render/Renderer.h"

namespace {

constexpr Color RED = 0xFF0000, GREEN = 0x00FF00, BLUE = 0x0000FF, WHITE = 0xFFFFFF, BLACK = 0;

// One pixel for each colour, row by row.
Ref<Picture> pictureOf(int width, const std::vector<Color>& colors) {
    Pixels pixels{width, int(colors.size()) / width, {}};
    for (Color color : colors)
        for (int part : {redOf(color), greenOf(color), blueOf(color), 255})
            pixels.bytes.push_back(std::uint8_t(part));
    return Picture::fromPixels(std::move(pixels));
}

Color colorAt(const Pixels& pixels, int x, int y) {
    const std::uint8_t* pixel = &pixels.bytes[(std::size_t(y) * pixels.width + x) * 4];
    return Color(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
}

struct Drawing : testing::Test {
    Application application{{.width = 32, .height = 24, .offscreen = true, .steppedTime = true}};
    Stage& stage = application.stage();

    Pixels draw() {
        application.pass(true);
        return application.renderer().readBack();
    }
    // A row of the drawn picture, from the left, a sign for each pixel.
    std::string row(int y, int count) {
        Pixels pixels = draw();
        std::string signs;
        for (int x = 0; x < count; ++x) {
            Color color = colorAt(pixels, x, y);
            signs += color == RED     ? 'R'
                     : color == GREEN ? 'G'
                     : color == BLUE  ? 'B'
                     : color == WHITE ? 'W'
                     : color == BLACK ? '.'
                                      : '?';
        }
        return signs;
    }
};

TEST_F(Drawing, ShowsPicturesSharplyWhereverTheyStand) {
    Ref<Bitmap> bitmap = make<Bitmap>(pictureOf(2, {RED, GREEN, BLUE, WHITE}));
    stage.addChild(bitmap);
    bitmap->setScale(2);
    bitmap->setPosition(1, 1);
    EXPECT_EQ(row(1, 7), ".RRGG..");
    EXPECT_EQ(row(4, 7), ".BBWW..");
    EXPECT_EQ(row(5, 7), ".......");
    bitmap->setX(1.4);
    EXPECT_EQ(row(1, 7), ".RRGG..");
    bitmap->setScaleX(-2);
    bitmap->setX(5);
    EXPECT_EQ(row(1, 7), ".GGRR..");
    bitmap->setScaleX(2);
    bitmap->setRotation(90);
    EXPECT_EQ(row(1, 7), ".BBRR..");
    bitmap->setRotation(0);
    bitmap->setPosition(0, 0);
    bitmap->setScale(2.25);
    EXPECT_EQ(row(1, 6), "RR?G?.") << "only the border is mixed";
}

}  // namespace
