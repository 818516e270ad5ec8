#include "runtime/display/ImageFile.h"

#include <gtest/gtest.h>
#include <turbojpeg.h>

#include <random>

#include "runtime/display/Picture.h"
#include "runtime/platform/Log.h"

namespace {

using Bytes = std::vector<std::uint8_t>;

Pixels sample() {
    Pixels pixels{20, 10, {}};
    for (int i = 0; i < 20 * 10; ++i)
        pixels.bytes.insert(pixels.bytes.end(), {std::uint8_t(i), 40, std::uint8_t(255 - i), 255});
    return pixels;
}

Bytes pngFile() {
    std::string file = encodePng(sample());
    return {file.begin(), file.end()};
}

Bytes jpegFile() {
    Pixels pixels = sample();
    tjhandle encoder = tjInitCompress();
    unsigned char* encoded = nullptr;
    unsigned long size = 0;
    tjCompress2(encoder, pixels.bytes.data(), pixels.width, 0, pixels.height, TJPF_RGBA, &encoded, &size, TJSAMP_444,
                90, 0);
    Bytes file(encoded, encoded + size);
    tjFree(encoded);
    tjDestroy(encoder);
    return file;
}

struct Decoding : testing::Test {
    Decoding() {
        setLogSink([this](const std::string& line) { log.push_back(line); });
    }
    ~Decoding() override { setLogSink({}); }

    std::vector<std::string> log;
};

TEST_F(Decoding, ReadsPngAndJpeg) {
    EXPECT_EQ(Picture::decode(pngFile(), "a.png")->pixels().bytes, sample().bytes);
    Ref<Picture> photo = Picture::decode(jpegFile(), "a.jpg");
    ASSERT_TRUE(photo);
    EXPECT_EQ(photo->width(), 20);
    EXPECT_EQ(photo->height(), 10);
    EXPECT_TRUE(log.empty());
}

TEST_F(Decoding, SurvivesBrokenFiles) {
    std::mt19937 random(7);
    for (const Bytes& whole : {pngFile(), jpegFile()})
        for (int round = 0; round < 2000; ++round) {
            Bytes file = whole;
            for (unsigned flips = random() % 4; flips > 0; --flips)
                file[random() % file.size()] = std::uint8_t(random());
            file.resize(random() % 3 ? file.size() : random() % file.size());
            log.clear();
            bool decoded = bool(Picture::decode(file, "town.png"));
            ASSERT_EQ(log.size(), decoded ? 0u : 1u);
            ASSERT_TRUE(decoded || log[0].starts_with("WARNING: town.png: ")) << log[0];
        }
}

// A few bytes must not ask for gigabytes.
TEST_F(Decoding, RefusesImpossibleSizes) {
    std::string file = encodePng({5000, 1, Bytes(5000 * 4)});
    EXPECT_FALSE(Picture::decode(Bytes(file.begin(), file.end()), "wide.png"));
    EXPECT_EQ(log, std::vector<std::string>{"WARNING: wide.png: 5000 by 1 pixels are not possible"});
}

}  // namespace
