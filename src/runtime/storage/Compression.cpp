/*
 * Packs and unpacks zlib data with libdeflate in one call over the whole buffer, so both
 * directions must settle the size of the output buffer beforehand.
 */
#include "runtime/storage/Compression.h"

#include <libdeflate.h>

#include <algorithm>
#include <memory>

std::string compressString(std::string_view text) {
    constexpr int USUAL_LEVEL = 6;
    const std::unique_ptr<libdeflate_compressor, decltype(&libdeflate_free_compressor)> compressor(
        libdeflate_alloc_compressor(USUAL_LEVEL), libdeflate_free_compressor);
    // The bound is the most that a text of this length can take, so the output fits, and the
    // resize below cuts off the unused end.
    std::string bytes(libdeflate_zlib_compress_bound(compressor.get(), text.size()), '\0');
    bytes.resize(libdeflate_zlib_compress(compressor.get(), text.data(), text.size(), bytes.data(), bytes.size()));
    return bytes;
}

std::string uncompressString(std::string_view bytes, std::size_t limit) {
    const std::unique_ptr<libdeflate_decompressor, decltype(&libdeflate_free_decompressor)> decompressor(
        libdeflate_alloc_decompressor(), libdeflate_free_decompressor);
    // The format does not store the unpacked size. Few texts are compressed more than this.
    for (std::size_t room = 32 * bytes.size(), size = 0;; room *= 4) {
        // 1000 bytes get 32000 bytes of room, then 128000, then 512000, until the text fits or the
        // limit itself was tried.
        room = std::min(room, limit);
        const auto text = std::make_unique_for_overwrite<char[]>(room);
        const libdeflate_result result =
            libdeflate_zlib_decompress(decompressor.get(), bytes.data(), bytes.size(), text.get(), room, &size);
        if (result == LIBDEFLATE_SUCCESS)
            return {text.get(), size};
        if (result != LIBDEFLATE_INSUFFICIENT_SPACE || room == limit)
            return {};
    }
}
