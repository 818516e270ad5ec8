/*
 * Checks what `Picture::decode` makes of PNG and JPEG bytes: whole ones, damaged ones, and ones
 * built to cost far more than their size suggests. The helpers build the files in memory. The
 * fixture gathers the log lines, because a refused file must give an empty result and one warning
 * that begins with the name passed in. The last test compares peak memory instead.
 */
#include "runtime/display/ImageFile.h"

#include <gtest/gtest.h>
#include <libdeflate.h>
#include <turbojpeg.h>

#include <fstream>
#include <random>

#include "runtime/display/Picture.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Compression.h"

namespace {

using Bytes = std::vector<std::uint8_t>;

// Red and blue follow the index, 0 to 199, so no two pixels are alike and swapped rows or channels
// show.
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
    // A null buffer of size 0 lets TurboJPEG allocate the output, so `tjFree` must release it, and
    // only after the copy. Pitch 0 means rows without gaps.
    tjCompress2(encoder, pixels.bytes.data(), pixels.width, 0, pixels.height, TJPF_RGBA, &encoded, &size, TJSAMP_444,
                90, 0);
    Bytes file(encoded, encoded + size);
    tjFree(encoded);
    tjDestroy(encoder);
    return file;
}

void append(Bytes& file, const std::string& bytes) {
    file.insert(file.end(), bytes.begin(), bytes.end());
}

// A grey picture of one block whose 63 waves come bit by bit, each in a scan of its own: 882 scans without a fault.
Bytes jpegOfManyScans() {
    using namespace std::string_literals;
    // The `s` suffix keeps the zero bytes; read as plain C strings, these pieces would end at the
    // first one.
    Bytes file;
    append(file, "\xFF\xD8\xFF\xDB\0\x43\0"s + std::string(64, 1));
    append(file, "\xFF\xC2\0\x0B\x08\0\x08\0\x08\x01\x01\x11\0"s);
    for (const char table : {'\0', '\x10'})  // the only code, a single 0, stands for "nothing"
        append(file, "\xFF\xC4\0\x14"s + table + "\x01"s + std::string(16, 0));
    // `before` is the lowest bit already sent, `bit` the one sent now: a wave starts with 0x0D,
    // then come 0xDC, 0xCB and so on to 0x10. The last byte, 0x7F, is the code 0 filled up with
    // ones.
    const auto scan = [&](int wave, int before, int bit) {
        append(file, "\xFF\xDA\0\x08\x01\x01\0"s);
        append(file, {char(wave), char(wave), char(before << 4 | bit), '\x7F'});
    };
    scan(0, 0, 0);
    for (int wave = 1; wave < 64; ++wave)
        for (int bit = 13; bit >= 0; --bit)
            scan(wave, bit == 13 ? 0 : bit + 1, bit);
    append(file, "\xFF\xD9");
    return file;
}

// The most memory that this process has had at once since the last call, in kilobytes.
long peakMemory() {
    long peak = 0;
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        std::sscanf(line.c_str(), "VmHWM: %ld", &peak);
    // Writing 5 sets the peak back to the present use, so the reading has to come first.
    std::ofstream("/proc/self/clear_refs") << 5;
    return peak;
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
    // The fixed seed damages the files in the same way on every run.
    std::mt19937 random(7);
    for (const Bytes& whole : {pngFile(), jpegFile()})
        for (int round = 0; round < 2000; ++round) {
            Bytes file = whole;
            for (unsigned flips = random() % 4; flips > 0; --flips)
                file[random() % file.size()] = std::uint8_t(random());
            // Two rounds in three, on average, keep the length; the others cut the file anywhere,
            // down to no bytes at all.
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

TEST_F(Decoding, RefusesAJpegOfTooManyScans) {
    EXPECT_FALSE(Picture::decode(jpegOfManyScans(), "slow.jpg"));
    EXPECT_EQ(log, std::vector<std::string>{"WARNING: slow.jpg: Progressive JPEG image has more than 500 scans"});
}

TEST_F(Decoding, UnpacksNoTextsOfAPng) {
    constexpr std::uint32_t TEXT = 7'000'000;
    const std::string packed = compressString(std::string(TEXT, 'a'));
    std::string chunk = "zTXta" + std::string(2, 0) + packed;
    const std::uint32_t sum = libdeflate_crc32(0, chunk.data(), chunk.size());
    const auto number = [](std::uint32_t value) {
        return std::string{char(value >> 24), char(value >> 16), char(value >> 8), char(value)};
    };
    // The length leaves out the four letters of the type, while the checksum covers them.
    chunk = number(std::uint32_t(chunk.size() - 4)) + chunk + number(sum);
    Bytes file = pngFile();
    constexpr int HEADER = 33;
    for (int i = 0; i < 10; ++i)
        file.insert(file.begin() + HEADER, chunk.begin(), chunk.end());
    // This call only sets the peak back; the next one then reads the level just before decoding.
    peakMemory();
    const long before = peakMemory();
    EXPECT_TRUE(Picture::decode(file, "texts.png"));
    // Ten unpacked texts held together would take 70,000 kB; the limit is 5 * 7,000,000 / 1000 =
    // 35,000 kB.
    EXPECT_LT(peakMemory() - before, 5 * TEXT / 1000);
}

}  // namespace
