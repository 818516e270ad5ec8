#include "runtime/storage/Compression.h"

#include <zlib.h>

#include <algorithm>
#include <array>

std::string compressString(std::string_view text) {
    uLongf size = compressBound(text.size());
    std::string bytes(size, '\0');
    compress(reinterpret_cast<Bytef*>(bytes.data()), &size, reinterpret_cast<const Bytef*>(text.data()), text.size());
    bytes.resize(size);
    return bytes;
}

std::string uncompressString(std::string_view bytes, size_t limit) {
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK)
        return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
    std::string text;
    text.reserve(std::min(16 * bytes.size(), limit));
    std::array<char, 1 << 16> chunk;
    int result = Z_OK;
    while (result == Z_OK && text.size() < limit) {
        stream.next_out = reinterpret_cast<Bytef*>(chunk.data());
        stream.avail_out = static_cast<uInt>(std::min(chunk.size(), limit - text.size()));
        const uInt room = stream.avail_out;
        result = inflate(&stream, Z_NO_FLUSH);
        text.append(chunk.data(), room - stream.avail_out);
    }
    inflateEnd(&stream);
    if (result != Z_STREAM_END)
        return {};
    // Much of it is kept for long.
    text.shrink_to_fit();
    return text;
}
