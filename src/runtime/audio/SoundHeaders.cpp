#include "runtime/audio/SoundHeaders.h"

#include <ogg/ogg.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <string_view>

namespace {

// The values of all codebooks together, several times what the usual encoders make.
constexpr long MOST_VALUES = 1 << 18;

// The bits of a packet. What lies behind its end reads as -1.
class Bits {
public:
    explicit Bits(const ogg_packet& packet) { oggpack_readinit(&_buffer, packet.packet, int(packet.bytes)); }

    long read(int count) { return oggpack_read(&_buffer, count); }
    void skip(int count) { oggpack_adv(&_buffer, count); }
    bool ended() { return oggpack_look(&_buffer, 1) < 0; }

private:
    oggpack_buffer _buffer;
};

// How long the code of each entry is. Those in order only say how many there are of each length.
void skipLengths(Bits& bits, long entries) {
    constexpr int LENGTH = 5;
    if (bits.read(1) == 1) {
        bits.skip(LENGTH);
        for (long listed = 0; listed < entries && !bits.ended();)
            listed += bits.read(std::bit_width(std::uint32_t(entries - listed)));
        return;
    }
    const bool sparse = bits.read(1) == 1;
    for (long i = 0; i < entries && !bits.ended(); ++i)
        if (!sparse || bits.read(1) == 1)
            bits.skip(LENGTH);
}

void skipValues(Bits& bits, long dimensions, long entries) {
    enum { NONE, LATTICE };
    const long kind = bits.read(4);
    if (kind == NONE)
        return;
    bits.skip(64);
    const long width = bits.read(4) + 1;
    bits.skip(1);
    long count = entries * dimensions;
    if (kind == LATTICE) {
        // The largest number whose power is not above the number of entries.
        count = std::lround(std::pow(entries, 1.0 / double(dimensions)));
        count -= std::pow(count, dimensions) > double(entries);
    }
    bits.skip(int(count * width));
}

bool areCodebooksModest(const ogg_packet& setup) {
    Bits bits(setup);
    constexpr int KIND_AND_NAME = 7 * 8, MARK = 24;
    bits.skip(KIND_AND_NAME);
    long values = 0;
    for (long books = bits.read(8) + 1; books > 0; --books) {
        bits.skip(MARK);
        const long dimensions = bits.read(16), entries = bits.read(24);
        values += dimensions * entries;
        if (dimensions < 1 || values > MOST_VALUES || bits.ended())
            return false;
        skipLengths(bits, entries);
        skipValues(bits, dimensions, entries);
    }
    return true;
}

// The decoder finds the headers of further streams anywhere in a file.
bool hasOneStream(std::string_view file) {
    constexpr std::string_view PAGE("OggS\0", 5);
    constexpr char FIRST = 2;
    int streams = 0;
    for (std::size_t at = 0; (at = file.find(PAGE, at)) != file.npos;) {
        at += PAGE.size();
        streams += at < file.size() && file[at] & FIRST;
    }
    return streams == 1;
}

}  // namespace

bool hasModestCodebooks(std::span<const std::uint8_t> file) {
    if (!hasOneStream({reinterpret_cast<const char*>(file.data()), file.size()}))
        return false;
    ogg_sync_state pages;
    ogg_sync_init(&pages);
    std::ranges::copy(file, reinterpret_cast<std::uint8_t*>(ogg_sync_buffer(&pages, long(file.size()))));
    ogg_sync_wrote(&pages, long(file.size()));
    ogg_stream_state stream{};
    ogg_page page;
    ogg_packet packet;
    constexpr int SETUP = 3;
    bool modest = false;
    for (int packets = 0, found = 0; packets < SETUP && (found = ogg_sync_pageout(&pages, &page)) != 0;) {
        // Bytes that are no page have been skipped, or the decoder skips the page.
        if (found < 0 || ogg_page_version(&page) != 0)
            continue;
        if (ogg_page_bos(&page))
            ogg_stream_init(&stream, ogg_page_serialno(&page));
        ogg_stream_pagein(&stream, &page);
        while (packets < SETUP && ogg_stream_packetout(&stream, &packet) == 1)
            modest = ++packets == SETUP && areCodebooksModest(packet);
    }
    ogg_stream_clear(&stream);
    ogg_sync_clear(&pages);
    return modest;
}
