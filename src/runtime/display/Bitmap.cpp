/*
 * Shows a picture by cutting its width and height into strips and pairing each row with each
 * column. Drawing and hit testing use the same strips, so a point is tested against the very pixel
 * that is shown there. For a picture with a slice, setting the width or height changes the box in
 * _size; for others it changes the scale.
 */
#include "runtime/display/Bitmap.h"

#include <algorithm>

#include "runtime/render/Painter.h"

namespace {

// A stretch of the picture, in its pixels, and where it is shown, in own units from the corner.
struct Strip {
    double source, sourceSize, target, targetSize;
};
struct Strips {
    std::vector<Strip> across, down;
};

// The margins keep their size. A box that is too small for both cuts them on their inner side.
std::vector<Strip> sliced(int pixels, double before, double after, double size, double scale, bool repeat) {
    // All lengths but size are in picture pixels. With 30 pixels, margins of 10, size 45 and scale
    // 1, the middle fills 10 to 35: repeated, as pieces of 10, 10 and 5; otherwise as one piece of
    // 10 stretched to 25.
    double start = before, middle = pixels - before - after, total = size / scale;
    if (before + after > total) {
        // Shares the room in proportion: margins of 10 and 10 in a total of 8 become 4 and 4. The
        // start and middle above still come from the full margins, but no room is left for the
        // middle.
        before *= total / (before + after);
        after = total - before;
    }
    std::vector<Strip> strips{{0, before, 0, before * scale}};
    double end = total - after;
    // Without the test of middle, an empty one would repeat with length 0 and the loop would never
    // end.
    for (double place = before; middle > 0 && place < end;) {
        double length = repeat ? std::min(middle, end - place) : end - place;
        strips.push_back({start, repeat ? length : middle, place * scale, length * scale});
        place += length;
    }
    strips.push_back({pixels - after, after, end * scale, after * scale});
    return strips;
}

// Art never changes along the middle of its width, so that one strip serves there; along its height it may.
Strips stripsOf(const Picture& picture, Point size) {
    if (const std::optional<Picture::Slice>& slice = picture.slice())
        return {sliced(picture.width(), slice->left, slice->right, size.x, picture.scale(), false),
                sliced(picture.height(), slice->top, slice->bottom, size.y, picture.scale(), true)};
    return {{{0, double(picture.width()), 0, size.x}}, {{0, double(picture.height()), 0, size.y}}};
}

int pixelAt(const std::vector<Strip>& strips, double place) {
    // Expects a place of at least 0 and strips in rising order, so the first one that ends beyond
    // the place holds it. For a strip that shows 10 pixels from 10 on at 10 to 40, place 25 gives
    // pixel 15. Strips of no size are passed over, so nothing is divided by 0.
    for (const Strip& strip : strips)
        if (place < strip.target + strip.targetSize)
            return int(strip.source + (place - strip.target) / strip.targetSize * strip.sourceSize);
    return -1;
}

}  // namespace

Bitmap::Bitmap(const Ref<Picture>& picture) : _picture(picture) {}

void Bitmap::setPicture(const Ref<Picture>& picture) {
    _picture = picture;
}

void Bitmap::setWidth(double width) {
    // The box is in own units, before scaling, hence the division: a width of 100 at scale -2
    // stores 50 and stays mirrored. At scale 0 no box could give the width.
    if (_picture && _picture->slice() && scaleX() != 0)
        _size = {std::max(0.0, width) / std::abs(scaleX()), bounds().height};
    else
        DisplayObject::setWidth(width);
}

void Bitmap::setHeight(double height) {
    if (_picture && _picture->slice() && scaleY() != 0)
        _size = {bounds().width, std::max(0.0, height) / std::abs(scaleY())};
    else
        DisplayObject::setHeight(height);
}

Rectangle Bitmap::bounds() const {
    if (!_picture)
        return {};
    double scale = _picture->scale();
    // A box outlives a change of picture, but counts only while the picture has a slice.
    Point size = _size && _picture->slice() ? *_size : Point{_picture->width() * scale, _picture->height() * scale};
    return {-_picture->pivot().x * scale, -_picture->pivot().y * scale, size.x, size.y};
}

bool Bitmap::hits(Point point) const {
    Rectangle area = bounds();
    if (!area.contains(point))
        return false;
    auto [across, down] = stripsOf(*_picture, {area.width, area.height});
    return _picture->opaqueAt(pixelAt(across, point.x - area.x), pixelAt(down, point.y - area.y));
}

void Bitmap::draw(Painter& painter) const {
    Rectangle area = bounds();
    if (area.empty())
        return;
    auto [across, down] = stripsOf(*_picture, {area.width, area.height});
    for (const Strip& row : down)
        for (const Strip& column : across)
            if (row.targetSize > 0 && column.targetSize > 0)
                painter.drawPicture(*_picture, {column.source, row.source, column.sourceSize, row.sourceSize},
                                    {area.x + column.target, area.y + row.target, column.targetSize, row.targetSize});
}
