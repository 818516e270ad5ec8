/*
 * Makes pictures and hands out their pixels. What the storage holds depends on the origin: pixels
 * for decoded ones, opacity for glyph pages, and for snapshots a texture area whose pixels are
 * fetched on demand. Reading goes through readable(), which does that fetch and keeps the result.
 * Pictures made from pixels are also counted in a running total, which falls again when their
 * storage dies.
 */
#include "runtime/display/Picture.h"

#include <algorithm>
#include <stdexcept>

#include "runtime/display/DisplayObject.h"
#include "runtime/display/ImageFile.h"
#include "runtime/display/PictureMemory.h"
#include "runtime/layout/PackagedArt.h"
#include "runtime/platform/Application.h"
#include "runtime/platform/Log.h"
#include "runtime/render/Renderer.h"
#include "runtime/render/Textures.h"

namespace {

std::size_t memory = 0;

}  // namespace

std::size_t pictureMemory() {
    return memory;
}

Picture::Storage::~Storage() {
    // Takes back the amount noted by fromPixels() instead of measuring the pixels again:
    // readable() may fill them later without counting them.
    memory -= counted;
}

Rectangle Pixels::ink() const {
    // Right and bottom are exclusive. A single visible pixel at 3, 5 gives left 3, right 4, top 5,
    // bottom 6, so {3, 5, 1, 1}. If right is still 0 at the end, no pixel was visible.
    int left = width, top = height, right = 0, bottom = 0;
    const std::uint8_t* pixel = bytes.data();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x, pixel += 4)
            if (pixel[3] > 0) {
                left = std::min(left, x);
                right = std::max(right, x + 1);
                top = std::min(top, y);
                bottom = y + 1;
            }
    return right > 0 ? Rectangle{double(left), double(top), double(right - left), double(bottom - top)} : Rectangle{};
}

Picture::Picture() : _storage(std::make_unique<Storage>()) {}

// Defined here because the unique_ptr needs the complete Storage to delete it.
Picture::~Picture() = default;

Ref<Picture> Picture::sized(int width, int height) {
    Ref<Picture> picture = make<Picture>();
    picture->_width = width;
    picture->_height = height;
    return picture;
}

Ref<Picture> Picture::packaged(const std::string& path, int frame) {
    return PackagedArt::picture(path, frame);
}

Ref<Picture> Picture::fromPixels(Pixels pixels, double scale, Point pivot, std::optional<Slice> slice) {
    Ref<Picture> picture = sized(pixels.width, pixels.height);
    picture->_scale = scale;
    picture->_pivot = pivot;
    picture->_slice = slice;
    // Counted before the move below, which leaves the argument without its bytes.
    memory += picture->_storage->counted = pixels.bytes.size();
    picture->_storage->pixels = std::move(pixels);
    return picture;
}

Ref<Picture> Picture::decode(std::span<const std::uint8_t> file, const std::string& source) {
    try {
        // Only std::runtime_error becomes a null picture. Other exceptions, such as a failed
        // allocation, pass through to the caller.
        return fromPixels(decodeImage(file));
    } catch (const std::runtime_error& error) {
        warn(source + ": " + error.what());
        return {};
    }
}

Ref<Picture> Picture::snapshot(const DisplayObject& object, std::optional<Rectangle> area) {
    Rectangle drawn = area.value_or(object.bounds());
    double left = std::floor(drawn.x), top = std::floor(drawn.y);
    // Own bounds grow to whole units: from 0.4 to 10.2 becomes left 0, width 11. A given area
    // keeps its fractional corner, and only its size is rounded.
    if (!area)
        drawn = {left, top, std::ceil(drawn.right()) - left, std::ceil(drawn.bottom()) - top};
    drawn.width = std::min(std::round(drawn.width), double(MAX_SIZE));
    drawn.height = std::min(std::round(drawn.height), double(MAX_SIZE));
    // An empty area gives a picture of 0 by 0, not null, and does not reach the renderer.
    return drawn.empty() ? make<Picture>() : Application::current().renderer().snapshot(object, drawn);
}

Ref<Picture> Picture::glyphPage(int width, int height) {
    Ref<Picture> page = sized(width, height);
    page->_storage->opacity.resize(std::size_t(width) * height);
    return page;
}

void Picture::writeGlyph(int x, int y, int width, int height, std::span<const std::uint8_t> opacity) {
    // The glyph's rows lie without gaps in `opacity`, while the page's rows are _width apart.
    // Nothing is clipped, so the caller must keep the glyph inside the page.
    for (int row = 0; row < height; ++row)
        std::copy_n(opacity.begin() + row * width, width, &_storage->opacity[std::size_t(y + row) * _width + x]);
    // Without a texture area only the copy in main memory changes. With one, the same glyph is
    // written there too, each opacity repeated in all four channels.
    if (!_storage->area)
        return;
    std::vector<std::uint8_t> bytes;
    for (std::uint8_t value : opacity)
        bytes.insert(bytes.end(), 4, value);
    _storage->area.write(x, y, width, height, bytes.data());
}

bool Picture::opaqueAt(int x, int y) const {
    // Without this test an x beyond the row would read a pixel of the next one.
    if (x < 0 || y < 0 || x >= _width || y >= _height)
        return false;
    const Pixels& pixels = readable();
    return !pixels.bytes.empty() && pixels.bytes[(std::size_t(y) * _width + x) * 4 + 3] > 0;
}

Pixels Picture::pixels() const {
    return readable();
}

// Snapshots are read back when somebody first asks for their pixels.
const Pixels& Picture::readable() const {
    // Can be filled in a const method because the storage is behind a pointer. Once read back the
    // pixels stay, so later calls cost nothing. With neither pixels nor an area the bytes stay
    // empty, which opaqueAt() checks for.
    Pixels& pixels = _storage->pixels;
    if (pixels.bytes.empty() && _storage->area)
        pixels = Application::current().renderer().read(*this);
    return pixels;
}
