/*
 * Flattens a stack of pictures into one by blending pixel by pixel. mergeLayers() first measures
 * the area that all layers cover, then paints them from the bottom up on a transparent canvas of
 * that size, and finally crops the canvas to what can be seen. Colours are not premultiplied at
 * any step.
 */
#include "runtime/display/PictureLayers.h"

#include <algorithm>

namespace {

using Pixel = std::array<std::uint8_t, 4>;

std::uint8_t limited(float value) {
    // The half makes the cast round to the nearest: 254.6 gives 255. Clamping comes first because
    // casting a float outside the range of a byte is undefined.
    return std::uint8_t(std::clamp(value + 0.5f, 0.f, 255.f));
}

Pixel filtered(const Pixel& pixel, const ColorMatrix& filter) {
    // Each channel is computed from the untouched input, since a red already changed would spoil
    // green and blue. The fourth number of a row is an offset on the scale of 0 to 255. Alpha
    // stays as it is.
    Pixel result = pixel;
    for (int channel = 0; channel < 3; ++channel) {
        const std::array<float, 4>& row = filter.rows[channel];
        result[channel] = limited(row[0] * pixel[0] + row[1] * pixel[1] + row[2] * pixel[2] + row[3]);
    }
    return result;
}

Pixel over(const Pixel& upper, const Pixel& lower) {
    // The lower pixel counts only as far as the upper lets it through. Red 255 at alpha 128 over
    // opaque black: above 0.502, below 0.498, both 1, so red 128. The division needs an upper
    // alpha above 0, which draw() ensures.
    const float above = upper[3] / 255.f, below = lower[3] / 255.f * (1 - above), both = above + below;
    Pixel result{0, 0, 0, limited(both * 255)};
    for (int channel = 0; channel < 3; ++channel)
        result[channel] = limited((upper[channel] * above + lower[channel] * below) / both);
    return result;
}

std::size_t placeOf(const Pixels& pixels, int x, int y) {
    return (std::size_t(y) * pixels.width + x) * 4;
}

Pixel pixelAt(const Pixels& pixels, int x, int y) {
    Pixel pixel;
    std::copy_n(&pixels.bytes[placeOf(pixels, x, y)], pixel.size(), pixel.begin());
    return pixel;
}

// Collects the blended layers. _corner is the point in the layers' coordinates where the canvas
// has its first pixel.
class Canvas {
public:
    explicit Canvas(const Rectangle& area) : _corner{area.x, area.y}, _pixels{int(area.width), int(area.height), {}} {
        _pixels.bytes.resize(std::size_t(_pixels.width) * _pixels.height * 4);
    }

    void draw(const PictureLayer& layer) {
        // Fetched once for each layer, since pixels() returns a copy and may have to read a
        // snapshot back.
        const Pixels source = layer.picture->pixels();
        const bool plain = layer.filter == ColorMatrix{};
        // Never negative for a layer with pixels, since the area encloses it: corner -5 in an area
        // from -20 starts at column 15.
        const int left = int(layer.corner.x - _corner.x), top = int(layer.corner.y - _corner.y);
        for (int y = 0; y < source.height; ++y)
            for (int x = 0; x < source.width; ++x) {
                Pixel pixel = pixelAt(source, x, y);
                if (pixel[3] == 0)
                    continue;
                if (!plain)
                    pixel = filtered(pixel, layer.filter);
                if (pixel[3] < 255)
                    pixel = over(pixel, pixelAt(_pixels, left + x, top + y));
                std::ranges::copy(pixel, &_pixels.bytes[placeOf(_pixels, left + x, top + y)]);
            }
    }

    Ref<Picture> picture() const {
        const Rectangle ink = _pixels.ink();
        if (ink.empty())
            return nullptr;
        Pixels seen{int(ink.width), int(ink.height), {}};
        for (int y = int(ink.y); y < int(ink.bottom()); ++y) {
            const auto row = _pixels.bytes.begin() + long(placeOf(_pixels, int(ink.x), y));
            seen.bytes.insert(seen.bytes.end(), row, row + 4L * seen.width);
        }
        // Moves the layers' origin into the cropped picture: with _corner -20, -10 and ink from 3,
        // 2 the pivot is 17, 8.
        return Picture::fromPixels(std::move(seen), 1, {-_corner.x - ink.x, -_corner.y - ink.y});
    }

private:
    const Point _corner;
    Pixels _pixels;
};

}  // namespace

Ref<Picture> mergeLayers(std::span<const PictureLayer> layers) {
    Rectangle area;
    for (const PictureLayer& layer : layers)
        area = area.united(
            {layer.corner.x, layer.corner.y, double(layer.picture->width()), double(layer.picture->height())});
    // Tested before the canvas is allocated. Layers so far apart that their common area exceeds
    // the limit give null as well, and so does an empty list.
    if (area.empty() || std::max(area.width, area.height) > Picture::MAX_SIZE)
        return nullptr;
    Canvas canvas(area);
    for (const PictureLayer& layer : layers)
        canvas.draw(layer);
    return canvas.picture();
}
