/*
 * Turns PNG or JPEG bytes into RGBA pixels, and RGBA pixels into PNG bytes. The leading bytes
 * choose the decoder. Both decoders read the header first, get a checked buffer of the right size
 * from room(), and only then unpack into it. Library faults end in fail(), and the decoders'
 * library state sits in unique_ptrs, so an exception from any step still releases it.
 */
#include "runtime/display/ImageFile.h"

#include <fmt/format.h>
#include <png.h>
#include <turbojpeg.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "runtime/display/Picture.h"

namespace {

using Bytes = std::span<const std::uint8_t>;

[[noreturn]] void fail(const std::string& fault) {
    throw std::runtime_error(fault);
}

// Checked before anything is decoded, so that a small file cannot ask for all memory.
Pixels room(std::uint32_t width, std::uint32_t height) {
    // With both sides at most 4094 the buffer stays at about 67 million bytes. The sides are
    // unsigned, so a negative size from a header arrives as a huge number and is refused here too.
    if (width < 1 || height < 1 || width > Picture::MAX_SIZE || height > Picture::MAX_SIZE)
        fail(fmt::format("{} by {} pixels are not possible", width, height));
    return {int(width), int(height), std::vector<std::uint8_t>(std::size_t(width) * height * 4)};
}

// The chunks that make the picture. libpng would also unpack texts and profiles, and a few bytes hold gigabytes of
// those.
std::vector<std::uint8_t> withoutExtras(Bytes file) {
    // A chunk is its data length (4 bytes), its name (4), the data and a checksum (4), hence 12
    // bytes around the data. The 13 data bytes of IHDR make a chunk of 25. The file must have its
    // 8 signature bytes, which decodeImage() has checked.
    static constexpr std::string_view WANTED[] = {"IHDR", "PLTE", "tRNS", "gAMA", "sRGB", "IDAT", "IEND"};
    constexpr std::size_t SIGNATURE = 8, NAME = 4, FRAME = 12;
    std::vector<std::uint8_t> kept(file.begin(), file.begin() + SIGNATURE);
    for (file = file.subspan(SIGNATURE); file.size() >= FRAME;) {
        // A length that points past the end is cut to what is left, so neither the copy nor the
        // next subspan leaves the file. Such a torn chunk is passed on for libpng to judge.
        const std::size_t size = std::min(file.size(), FRAME + png_get_uint_32(file.data()));
        if (std::ranges::count(WANTED, std::string_view(reinterpret_cast<const char*>(&file[NAME]), 4)))
            kept.insert(kept.end(), file.begin(), file.begin() + std::ptrdiff_t(size));
        file = file.subspan(size);
    }
    return kept;
}

Pixels decodePng(Bytes source) {
    const std::vector<std::uint8_t> file = withoutExtras(source);
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    // Frees what libpng holds on every way out, also when room() throws between the two reading
    // steps.
    const std::unique_ptr<png_image, void (*)(png_image*)> held(&image, png_image_free);
    if (!png_image_begin_read_from_memory(&image, file.data(), file.size()))
        fail(image.message);
    // Set between the header and the pixels: it makes libpng convert palettes, greys and 16-bit
    // channels to the 4 bytes a pixel that room() allows for.
    image.format = PNG_FORMAT_RGBA;
    Pixels pixels = room(image.width, image.height);
    if (!png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr))
        fail(image.message);
    return pixels;
}

Pixels decodeJpeg(Bytes file) {
    const std::unique_ptr<void, int (*)(tjhandle)> decoder(tjInitDecompress(), tjDestroy);
    int width = 0, height = 0, sampling = 0, colors = 0;
    if (tjDecompressHeader3(decoder.get(), file.data(), file.size(), &width, &height, &sampling, &colors) != 0)
        fail(tjGetErrorStr2(decoder.get()));
    // The pitch of 0 in the call below means rows without padding, which is how room() sizes the
    // buffer.
    Pixels pixels = room(std::uint32_t(width), std::uint32_t(height));
    // A small file can hold thousands of scans, each of which takes as long as the whole picture.
    if (tjDecompress2(decoder.get(), file.data(), file.size(), pixels.bytes.data(), width, 0, height, TJPF_RGBA,
                      TJFLAG_LIMITSCANS | TJFLAG_STOPONWARNING) != 0)
        fail(tjGetErrorStr2(decoder.get()));
    return pixels;
}

}  // namespace

Pixels decodeImage(Bytes file) {
    // The size is tested first because the signature check reads 8 bytes.
    if (file.size() >= 8 && png_sig_cmp(file.data(), 0, 8) == 0)
        return decodePng(file);
    if (file.size() >= 2 && file[0] == 0xFF && file[1] == 0xD8)
        return decodeJpeg(file);
    fail("neither PNG nor JPEG");
}

std::string encodePng(const Pixels& pixels) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(pixels.width);
    image.height = png_uint_32(pixels.height);
    image.format = PNG_FORMAT_RGBA;
    // An upper bound for the file. The write replaces it by the number of bytes really used, and
    // the string is then cut to that.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string file(size, 0);
    if (!png_image_write_to_memory(&image, file.data(), &size, 0, pixels.bytes.data(), 0, nullptr))
        fail(image.message);
    file.resize(size);
    return file;
}
