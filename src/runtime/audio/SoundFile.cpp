#include "runtime/audio/SoundFile.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string_view>

#include "runtime/platform/Log.h"

namespace {

constexpr std::size_t HEADERS = 3;

// libvorbis lists a codebook's entries on the stack, and a file of a few bytes can name millions. Each codebook begins
// with a mark, its dimensions and the number of its entries.
bool areCodebooksModest(const ogg_packet& setup) {
    constexpr long MARK = 0x564342;
    constexpr int MARK_BITS = 24;
    // The decoder refuses larger ones, so those are other data that look like a mark.
    constexpr std::int64_t LARGEST = 1 << 24;
    // Of all codebooks together, several times what the usual encoders make.
    constexpr std::int64_t MOST_VALUES = 1 << 18;
    oggpack_buffer bits;
    oggpack_readinit(&bits, setup.packet, int(setup.bytes));
    std::int64_t values = 0;
    for (long next; (next = oggpack_look(&bits, MARK_BITS)) >= 0; oggpack_adv(&bits, 1))
        if (next == MARK) {
            oggpack_buffer book = bits;
            oggpack_adv(&book, MARK_BITS);
            const std::int64_t dimensions = oggpack_read(&book, 16), entries = oggpack_read(&book, 24);
            // libvorbis would look for the values of such a codebook for ever, or divide by zero.
            if (dimensions == 0)
                return false;
            const std::int64_t size = dimensions * entries;
            if (size > 0 && size < LARGEST)
                values += size;
        }
    return values <= MOST_VALUES;
}

}  // namespace

std::shared_ptr<const SoundFile> SoundFile::open(std::span<const std::uint8_t> ogg, const std::string& source) {
    auto file = std::make_shared<SoundFile>();
    file->unpack(ogg);
    if (file->packets.size() <= HEADERS || !areCodebooksModest(file->packet(HEADERS - 1))) {
        warn("Cannot play " + source + ": not an Ogg Vorbis file, or a harmful one");
        return nullptr;
    }
    SoundReader reader(file);
    vorbis_info& info = reader._info;
    if (reader._open && info.channels <= 2 && info.rate >= 8000 && info.rate <= 192000)
        file->measure(info);
    if (file->seconds <= 0) {
        warn("Cannot play " + source + ": not a mono or stereo Ogg Vorbis file");
        return nullptr;
    }
    if (const char* start = vorbis_comment_query(&reader._comment, "LOOPSTART", 0))
        file->loopStart = std::clamp(double(std::strtol(start, nullptr, 10)) / file->rate, 0.0, file->seconds);
    return file;
}

// Takes the packets of the first sound. Tags may stand before and after its pages, and a picture's stream between them.
void SoundFile::unpack(std::span<const std::uint8_t> ogg) {
    const std::string_view file(reinterpret_cast<const char*>(ogg.data()), ogg.size());
    ogg = ogg.subspan(std::min(file.find("OggS"), file.size()));
    ogg_sync_state pages;
    ogg_sync_init(&pages);
    std::ranges::copy(ogg, reinterpret_cast<std::uint8_t*>(ogg_sync_buffer(&pages, long(ogg.size()))));
    ogg_sync_wrote(&pages, long(ogg.size()));
    ogg_stream_state stream;
    ogg_stream_init(&stream, 0);
    ogg_page page;
    ogg_packet packet;
    bytes.reserve(ogg.size());
    // Damaged pages are skipped, but to search on and on for the next one could take minutes.
    constexpr int MOST_SEARCHES = 1000;
    // No sound is that long, and sums with such a position still fit.
    constexpr std::int64_t LAST_POSITION = 1LL << 60;
    // Hours of music. A harmful file has fifteen times as many, and each takes more memory than in the file.
    constexpr std::size_t MOST_PACKETS = 1 << 20;
    int searches = 0;
    while (const long found = packets.size() < MOST_PACKETS ? ogg_sync_pageseek(&pages, &page) : 0) {
        if (found < 0) {
            if (++searches == MOST_SEARCHES)
                break;
            continue;
        }
        if (packets.empty()) {
            const std::string_view body(reinterpret_cast<const char*>(page.body), std::size_t(page.body_len));
            if (!body.starts_with("\1vorbis"))
                continue;
            ogg_stream_reset_serialno(&stream, ogg_page_serialno(&page));
        }
        if (ogg_stream_pagein(&stream, &page) != 0)
            continue;
        for (int result; (result = ogg_stream_packetout(&stream, &packet)) != 0;)
            if (result > 0) {
                bytes.insert(bytes.end(), packet.packet, packet.packet + packet.bytes);
                packets.push_back({bytes.size(), std::min<std::int64_t>(packet.granulepos, LAST_POSITION), 0});
            }
    }
    ogg_stream_clear(&stream);
    ogg_sync_clear(&pages);
}

void SoundFile::measure(vorbis_info& info) {
    std::int64_t played = 0;
    const Packet *first = nullptr, *last = nullptr;
    long before = 0;
    for (std::size_t i = HEADERS; i < packets.size(); ++i) {
        ogg_packet next = packet(i);
        if (const long size = vorbis_packet_blocksize(&info, &next); size > 0) {
            // Each packet overlaps with the one before it.
            played += before ? (before + size) / 4 : 0;
            before = size;
        }
        packets[i].played = played;
        if (packets[i].position >= 0) {
            last = &packets[i];
            first = first ? first : last;
        }
    }
    if (!first)
        return;
    // How far the file's positions are ahead of what is decoded. A sound that was cut out of another keeps whole
    // packets: it begins at any position, or below 0 with what is not to be heard. A single page only cuts the end.
    const std::int64_t ahead = first == last ? 0 : first->position - first->played;
    channels = info.channels;
    rate = int(info.rate);
    begin = std::max<std::int64_t>(0, -ahead);
    end = std::min(played, last->position - ahead);
    seconds = double(end - begin) / rate;
}

ogg_packet SoundFile::packet(std::size_t number) const {
    const std::size_t begin = number ? packets[number - 1].end : 0;
    // libvorbis only reads it.
    return {const_cast<std::uint8_t*>(bytes.data()) + begin,
            long(packets[number].end - begin),
            number == 0,
            false,
            -1,
            ogg_int64_t(number)};
}

double SoundFile::place(double played, bool loop) const {
    if (played < seconds)
        return played;
    return loop && loopStart < seconds ? loopStart + std::fmod(played - seconds, seconds - loopStart) : seconds;
}

SoundReader::SoundReader(std::shared_ptr<const SoundFile> file) : _file(std::move(file)) {
    vorbis_info_init(&_info);
    vorbis_comment_init(&_comment);
    while (_next < HEADERS) {
        ogg_packet header = _file->packet(_next++);
        if (vorbis_synthesis_headerin(&_info, &_comment, &header) != 0)
            return;
    }
    _open = vorbis_synthesis_init(&_decoder, &_info) == 0 && vorbis_block_init(&_decoder, &_block) == 0;
}

SoundReader::~SoundReader() {
    vorbis_block_clear(&_block);
    vorbis_dsp_clear(&_decoder);
    vorbis_comment_clear(&_comment);
    vorbis_info_clear(&_info);
}

void SoundReader::seek(double seconds) {
    const std::int64_t target = _file->begin + std::int64_t(std::clamp(seconds, 0.0, _file->seconds) * _file->rate);
    // The packet before the one that is wanted only begins the overlap.
    const auto wanted = std::ranges::upper_bound(_file->packets, target, {}, &SoundFile::Packet::played);
    _next = std::size_t(wanted - _file->packets.begin()) - 1;
    _position = _file->packets[_next].played;
    vorbis_synthesis_restart(&_decoder);
    float** skipped;
    while (const int count = int(std::min<std::int64_t>(decode(&skipped), target - _position)))
        take(count);
}

std::vector<std::int16_t> SoundReader::read(double seconds) {
    const std::size_t wanted = std::size_t(seconds * _file->rate) * _file->channels;
    std::vector<std::int16_t> samples;
    float** decoded;
    while (samples.size() < wanted) {
        const int count = decode(&decoded);
        if (count == 0)
            break;
        for (int i = 0; i < count; ++i)
            for (int channel = 0; channel < _file->channels; ++channel)
                samples.push_back(std::int16_t(std::lrint(std::clamp(32768 * decoded[channel][i], -32768.f, 32767.f))));
        take(count);
    }
    return samples;
}

int SoundReader::decode(float*** samples) {
    int count;
    while ((count = vorbis_synthesis_pcmout(&_decoder, samples)) == 0 && _next < _file->packets.size()) {
        ogg_packet packet = _file->packet(_next++);
        if (vorbis_synthesis(&_block, &packet) == 0)
            vorbis_synthesis_blockin(&_decoder, &_block);
    }
    return int(std::min<std::int64_t>(count, _file->end - _position));
}

void SoundReader::take(int samples) {
    vorbis_synthesis_read(&_decoder, samples);
    _position += samples;
}
