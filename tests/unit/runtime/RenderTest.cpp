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
    EXPECT_EQ(row(1, 6), "RR?G..") << "only the border is mixed";
}

TEST_F(Drawing, LimitsToMasksAndChangesColours) {
    Ref<Sprite> outer = make<Sprite>(), inner = make<Sprite>();
    Ref<Shape> shape = make<Shape>();
    shape->fillRectangle({0, 0, 8, 8}, RED);
    stage.addChild(outer);
    outer->addChild(inner);
    inner->addChild(shape);
    outer->setX(1);
    outer->setMask(Rectangle{1, 0, 4, 4});
    inner->setMask(Rectangle{0, 0, 3, 2});
    EXPECT_EQ(row(1, 8), "..RR....");
    EXPECT_EQ(row(2, 8), "........");

    inner->setMask({});
    // Red becomes green by the filter, and then blue is added; the colour outside comes last.
    ColorMatrix swapped;
    swapped.rows = {{{0, 1, 0, 0}, {1, 0, 0, 0}, {0, 0, 1, 0}}};
    shape->setFilter(swapped);
    EXPECT_EQ(row(3, 8), "..GGGG..");
    ColorMatrix bluer;
    bluer.rows[2][3] = 255;
    shape->setColor(bluer);
    outer->setColor(ColorMatrix::scaled(1, 0, 1));
    EXPECT_EQ(row(3, 8), "..BBBB..");
}

// What all objects show alike, drawn as a shape and as a picture.
TEST_F(Drawing, ComposesColoursDownTheTreeAndLimitsThemAtTheEnd) {
    struct Case {
        const char* what;
        float weight, offset, outerWeight, outerOffset;
        double alpha;
        int expected;  // of 100 on 0
    };
    const Case cases[] = {
        {"nothing changed", 1, 0, 1, 0, 1, 100},
        {"brighter", 1, 50, 1, 0, 1, 150},
        {"more than white is not lost", 1, 255, 0.5f, 0, 1, 178},
        {"less than black neither", 1, -200, 1, 150, 1, 50},
        {"turned over", -1, 255, 1, 0, 1, 155},
        {"half seen", 1, 0, 1, 0, 0.5, 50},
        {"half seen and brighter", 1, 100, 1, 0, 0.5, 100},
    };
    Ref<Sprite> outer = make<Sprite>();
    Ref<Shape> shape = make<Shape>();
    shape->fillRectangle({0, 0, 4, 4}, 0x640000);
    Ref<Bitmap> bitmap = make<Bitmap>(pictureOf(1, {0x640000}));
    bitmap->setScale(4);
    bitmap->setX(4);
    stage.addChild(outer);
    outer->addChild(shape);
    outer->addChild(bitmap);
    for (const Case& each : cases) {
        ColorMatrix inside, outside;
        inside.rows[0] = {each.weight, 0, 0, each.offset};
        outside.rows[0] = {each.outerWeight, 0, 0, each.outerOffset};
        outer->setColor(outside);
        outer->setAlpha(each.alpha);
        shape->setColor(inside);
        bitmap->setColor(inside);
        Pixels pixels = draw();
        EXPECT_NEAR(redOf(colorAt(pixels, 1, 1)), each.expected, 1) << each.what << ", a shape";
        EXPECT_NEAR(redOf(colorAt(pixels, 5, 1)), each.expected, 1) << each.what << ", a picture";
    }
}

TEST_F(Drawing, StretchesArtWithoutMixingItsRows) {
    Pixels pixels = pictureOf(4, {RED, RED, RED, RED, GREEN, GREEN, GREEN, GREEN, BLUE, BLUE, BLUE, BLUE})->pixels();
    Ref<Bitmap> bitmap = make<Bitmap>(Picture::fromPixels(pixels, 2, {}, Picture::Slice{1, 0, 1, 0}));
    stage.addChild(bitmap);
    bitmap->setWidth(9);
    EXPECT_EQ(row(1, 10), "RRRRRRRRR.");
    EXPECT_EQ(row(2, 10), "GGGGGGGGG.");
    EXPECT_EQ(row(4, 10), "BBBBBBBBB.");
}

TEST_F(Drawing, RepeatsTheMiddleOfStretchedArt) {
    Pixels pixels = pictureOf(4, {RED, GREEN, GREEN, BLUE})->pixels();
    Ref<Bitmap> bitmap = make<Bitmap>(Picture::fromPixels(pixels, 2, {}, Picture::Slice{1, 0, 1, 0}));
    stage.addChild(bitmap);
    bitmap->setWidth(13);
    EXPECT_EQ(row(0, 15), "RRGGGGGGGGGBB..");
    bitmap->setWidth(3);
    EXPECT_EQ(row(0, 5).size(), 5u);
}

TEST_F(Drawing, TakesSnapshotsWithoutPlaceScaleAndColour) {
    Ref<Sprite> sprite = make<Sprite>();
    Ref<Bitmap> bitmap = make<Bitmap>(pictureOf(2, {RED, GREEN}));
    sprite->addChild(bitmap);
    bitmap->setPosition(3, 2);
    sprite->setPosition(100, 100);
    sprite->setScale(3);
    sprite->setColor(ColorMatrix::scaled(0, 0, 0));
    sprite->setAlpha(0.5);
    Ref<Picture> snapshot = Picture::snapshot(*sprite);
    EXPECT_EQ(snapshot->width(), 2);
    EXPECT_EQ(snapshot->height(), 1);
    EXPECT_EQ(snapshot->pixels().bytes, bitmap->picture()->pixels().bytes);

    Ref<Picture> wider = Picture::snapshot(*sprite, Rectangle{2, 1, 4, 3});
    EXPECT_FALSE(wider->opaqueAt(0, 1));
    EXPECT_TRUE(wider->opaqueAt(2, 1));
    stage.addChild(make<Bitmap>(wider));
    EXPECT_EQ(row(1, 5), ".RG..");
    application.renderer().renew();
    stage.removeAllChildren();
    stage.addChild(bitmap);
    EXPECT_EQ(row(2, 6), "...RG.") << "after the context has been lost";
}

}  // namespace
