#include "runtime/display/ImageFile.h"

#include <SDL_image.h>
#include <fmt/format.h>
#include <png.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "runtime/display/Picture.h"

namespace {

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;
using Bytes = std::span<const std::uint8_t>;

struct Size {
    unsigned width, height;
};

unsigned bigEndian(Bytes bytes) {
    unsigned value = 0;
    for (std::uint8_t byte : bytes)
        value = value << 8 | byte;
    return value;
}

[[noreturn]] void fail(const std::string& fault) {
    throw std::runtime_error(fault);
}

bool isPng(Bytes file) {
    return file.size() >= 24 && png_sig_cmp(file.data(), 0, 8) == 0;
}

bool isJpeg(Bytes file) {
    return file.size() >= 4 && file[0] == 0xFF && file[1] == 0xD8 && file[2] == 0xFF;
}

// Goes over the segments to the one that begins a frame.
Size jpegSize(Bytes file) {
    for (std::size_t at = 2; at + 9 <= file.size() && file[at] == 0xFF; at += 2 + bigEndian(file.subspan(at + 2, 2))) {
        std::uint8_t marker = file[at + 1];
        bool tables = marker == 0xC4 || marker == 0xC8 || marker == 0xCC;
        if (marker >= 0xC0 && marker <= 0xCF && !tables)
            return {bigEndian(file.subspan(at + 7, 2)), bigEndian(file.subspan(at + 5, 2))};
    }
    fail("the file ends before the picture begins");
}

// Known before anything is decoded, so that a small file cannot ask for all memory.
void checkSize(Size size) {
    if (size.width < 1 || size.height < 1 || size.width > Picture::MAX_SIZE || size.height > Picture::MAX_SIZE)
        fail(fmt::format("{} by {} pixels are not possible", size.width, size.height));
}

}  // namespace

Pixels decodeImage(Bytes file) {
    if (isPng(file))
        checkSize({bigEndian(file.subspan(16, 4)), bigEndian(file.subspan(20, 4))});
    else if (isJpeg(file))
        checkSize(jpegSize(file));
    else
        fail("neither PNG nor JPEG");
    SDL_RWops* stream = SDL_RWFromConstMem(file.data(), int(file.size()));
    Surface decoded(isPng(file) ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream), SDL_FreeSurface);
    SDL_RWclose(stream);
    Surface surface(decoded ? SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                    SDL_FreeSurface);
    if (!surface)
        fail(SDL_GetError());
    Pixels pixels{surface->w, surface->h, {}};
    const auto* rows = static_cast<const std::uint8_t*>(surface->pixels);
    for (int y = 0; y < surface->h; ++y)
        pixels.bytes.insert(pixels.bytes.end(), rows + y * surface->pitch, rows + y * surface->pitch + surface->w * 4);
    return pixels;
}

std::string encodePng(const Pixels& pixels) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = unsigned(pixels.width);
    image.height = unsigned(pixels.height);
    image.format = PNG_FORMAT_RGBA;
    std::string file(PNG_IMAGE_PNG_SIZE_MAX(image), 0);
    png_alloc_size_t size = file.size();
    if (!png_image_write_to_memory(&image, file.data(), &size, 0, pixels.bytes.data(), 0, nullptr))
        fail(image.message);
    file.resize(size);
    return file;
}
