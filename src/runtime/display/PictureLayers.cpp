#include "runtime/display/PictureLayers.h"

#include <algorithm>

namespace {

using Pixel = std::array<std::uint8_t, 4>;

std::uint8_t limited(float value) {
    return std::uint8_t(std::clamp(value + 0.5f, 0.f, 255.f));
}

Pixel filtered(const Pixel& pixel, const ColorMatrix& filter) {
    Pixel result = pixel;
    for (int channel = 0; channel < 3; ++channel) {
        const std::array<float, 4>& row = filter.rows[channel];
        result[channel] = limited(row[0] * pixel[0] + row[1] * pixel[1] + row[2] * pixel[2] + row[3]);
    }
    return result;
}

Pixel over(const Pixel& upper, const Pixel& lower) {
    const float above = upper[3] / 255.f, below = lower[3] / 255.f * (1 - above), both = above + below;
    Pixel result{0, 0, 0, limited(both * 255)};
    for (int channel = 0; channel < 3; ++channel)
        result[channel] = limited((upper[channel] * above + lower[channel] * below) / both);
    return result;
}

class Canvas {
public:
    explicit Canvas(const Rectangle& area)
        : _area(area),
          _width(int(area.width)),
          _pixels(std::size_t(area.width * area.height)) {}

    void draw(const PictureLayer& layer) {
        const Pixels source = layer.picture->pixels();
        const bool plain = layer.filter == ColorMatrix{};
        const int left = int(layer.corner.x - _area.x), top = int(layer.corner.y - _area.y);
        for (int y = 0; y < source.height; ++y)
            for (int x = 0; x < source.width; ++x) {
                Pixel pixel;
                std::copy_n(&source.bytes[(std::size_t(y) * source.width + x) * 4], 4, pixel.begin());
                if (pixel[3] == 0)
                    continue;
                if (!plain)
                    pixel = filtered(pixel, layer.filter);
                Pixel& target = at(left + x, top + y);
                target = pixel[3] == 255 ? pixel : over(pixel, target);
            }
    }

    Ref<Picture> picture() const {
        int left = _width, top = int(_area.height), right = 0, bottom = 0;
        for (int y = 0; y < int(_area.height); ++y)
            for (int x = 0; x < _width; ++x)
                if (at(x, y)[3] > 0) {
                    left = std::min(left, x);
                    right = std::max(right, x + 1);
                    top = std::min(top, y);
                    bottom = y + 1;
                }
        if (right == 0)
            return nullptr;
        Pixels seen{right - left, bottom - top, {}};
        for (int y = top; y < bottom; ++y)
            for (int x = left; x < right; ++x)
                seen.bytes.insert(seen.bytes.end(), at(x, y).begin(), at(x, y).end());
        return Picture::fromPixels(std::move(seen), 1, {-_area.x - left, -_area.y - top});
    }

private:
    Pixel& at(int x, int y) { return _pixels[std::size_t(y) * _width + x]; }
    const Pixel& at(int x, int y) const { return _pixels[std::size_t(y) * _width + x]; }

    const Rectangle _area;
    const int _width;
    std::vector<Pixel> _pixels;
};

}  // namespace

Ref<Picture> mergeLayers(std::span<const PictureLayer> layers) {
    Rectangle area;
    for (const PictureLayer& layer : layers)
        area = area.united(
            {layer.corner.x, layer.corner.y, double(layer.picture->width()), double(layer.picture->height())});
    if (area.empty() || std::max(area.width, area.height) > Picture::MAX_SIZE)
        return nullptr;
    Canvas canvas(area);
    for (const PictureLayer& layer : layers)
        canvas.draw(layer);
    return canvas.picture();
}
