#include "runtime/audio/Sound.h"

#include <gtest/gtest.h>
#include <ogg/ogg.h>

#include <cstring>
#include <numeric>

#include "runtime/audio/SoundFile.h"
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

// A short sound whose only codebook has two to the power of `length` entries, each with `size` values. `version` is
// that of its first page. If the codes are `longer` than they need to be, the codebook has gaps and cannot be used.
std::vector<std::uint8_t> soundOfEntries(int length, std::uint8_t version = 0, int longer = 0, std::uint32_t size = 1) {
    constexpr int HEADERS = 3;
    const std::uint32_t entries = 1 << length;
    // Each value with its width in bits. What is wider than a number ends in zeros.
    using Fields = std::vector<std::pair<std::uint32_t, int>>;
    const Fields start = {{0, 32}, {1, 8}, {44100, 128}, {0x88, 8}, {1, 1}}, comment = {{0, 64}, {1, 1}},
                 silence = {{0, 8}};
    const Fields setup = {
        {0, 8},  {0x564342, 24}, {size, 16}, {entries, 24}, {1, 1}, {length - 1 + longer, 5}, {entries, length + 1},
        {0, 32}, {1, 236},       {1, 1}};
    ogg_stream_state stream;
    ogg_stream_init(&stream, length);
    std::vector<std::uint8_t> file;
    int number = 0;
    for (const Fields& fields : {start, comment, setup, silence, silence}) {
        oggpack_buffer bits;
        oggpack_writeinit(&bits);
        if (number < HEADERS)
            for (const int letter : {2 * number + 1, int('v'), int('o'), int('r'), int('b'), int('i'), int('s')})
                oggpack_write(&bits, std::uint32_t(letter), 8);
        for (const auto& [value, width] : fields)
            for (int written = 0; written < width; written += 32)
                oggpack_write(&bits, written ? 0 : value, std::min(32, width - written));
        const bool last = number == HEADERS + 1;
        ogg_packet packet{oggpack_get_buffer(&bits), oggpack_bytes(&bits), number == 0, last, last ? 128 : 0, number};
        ++number;
        ogg_stream_packetin(&stream, &packet);
        oggpack_writeclear(&bits);
        for (ogg_page page; ogg_stream_flush(&stream, &page);) {
            page.header[4] = ogg_page_bos(&page) ? version : 0;
            ogg_page_checksum_set(&page);
            file.insert(file.end(), page.header, page.header + page.header_len);
            file.insert(file.end(), page.body, page.body + page.body_len);
        }
    }
    ogg_stream_clear(&stream);
    return file;
}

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
    const std::vector<std::uint8_t> large = soundOfEntries(22), small = soundOfEntries(4, 1);
    // The decoder skips the small sound, since it knows no such version.
    std::vector<std::uint8_t> hidden = large;
    constexpr int FIRST_PAGE = 58;
    hidden.insert(hidden.begin() + FIRST_PAGE, small.begin(), small.end());
    const std::vector<std::uint8_t> gaps = soundOfEntries(4, 0, 1), empty = soundOfEntries(4, 0, 0, 0);
    for (const auto& bytes : {std::vector<std::uint8_t>{'O', 'g', 'g', 'S', 0, 2}, large, hidden, gaps, empty}) {
        log.clear();
        const Ref<Sound> sound = make<Sound>(bytes, "assets/x.ogg");
        EXPECT_EQ(sound->seconds(), 0);
        EXPECT_NE(log.find("assets/x.ogg"), log.npos);
        const Ref<SoundChannel> channel = SoundChannel::play(*sound);
        pass(0);
        EXPECT_FALSE(channel->playing());
    }
    setLogSink(nullptr);
}

TEST_F(SoundTest, TagsAroundASoundAreSkipped) {
    const std::vector<std::uint8_t> sound = soundOfEntries(4), tag(200'000, 'O');
    std::vector<std::uint8_t> tagged = tag;
    tagged.insert(tagged.end(), sound.begin(), sound.end());
    tagged.insert(tagged.end(), tag.begin(), tag.end());
    EXPECT_GT(make<Sound>(sound, "plain")->seconds(), 0);
    EXPECT_EQ(make<Sound>(tagged, "tagged")->seconds(), make<Sound>(sound, "plain")->seconds());
}

struct SoundReaderTest : testing::Test {
    using Samples = std::vector<std::int16_t>;

    static Samples read(const std::shared_ptr<const SoundFile>& file, double from) {
        SoundReader reader(file);
        reader.seek(from);
        return reader.read(file->seconds + 1);
    }

    std::shared_ptr<const SoundFile> open() const {
        return SoundFile::open({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()}, "levelup");
    }

    std::string bytes = packagedFile("audio/sound/levelup.ogg").value();
    const std::shared_ptr<const SoundFile> file = open();
    const Samples whole = read(file, 0);
};

TEST_F(SoundReaderTest, SeeksToTheSample) {
    EXPECT_EQ(whole.size(), std::size_t(file->end - file->begin) * file->channels);
    for (const double part : {0.5, 0.0, 0.99, 1.0}) {
        const double seconds = part * file->seconds;
        const std::size_t from = std::size_t(seconds * file->rate) * file->channels;
        EXPECT_EQ(read(file, seconds), Samples(whole.begin() + long(from), whole.end())) << part;
    }
}

// Programs that cut a sound leave whole packets, and move the positions of the pages.
TEST_F(SoundReaderTest, PlaysWhatIsLeftOfACutSound) {
    const std::string original = bytes;
    for (const int cut : {700, -100'000}) {
        bytes = original;
        for (std::size_t at = 0; (at = bytes.find("OggS", at)) != bytes.npos; ++at) {
            ogg_page page{};
            page.header = reinterpret_cast<unsigned char*>(&bytes[at]);
            page.header_len = 27 + page.header[26];
            page.body = page.header + page.header_len;
            page.body_len = std::accumulate(page.header + 27, page.body, 0L);
            if (std::int64_t position = ogg_page_granulepos(&page); position > 0) {
                position -= cut;
                std::memcpy(page.header + 6, &position, sizeof position);
            }
            ogg_page_checksum_set(&page);
        }
        const std::size_t from = std::size_t(std::max(0, cut)) * file->channels;
        EXPECT_EQ(read(open(), 0), Samples(whole.begin() + long(from), whole.end())) << cut;
    }
}

TEST_F(SoundReaderTest, SkipsADamagedPage) {
    const std::size_t last = bytes.rfind("OggS"), damaged = bytes.rfind("OggS", last - 1);
    bytes[damaged + 100] ^= 1;
    EXPECT_GT(read(open(), 0).size(), whole.size() / 2);
}

}  // namespace
