/*
 * Turns the drawing calls of display objects into quads of the batch. drawObject() composes place,
 * colour and opacity into _look while one object is drawn, and withMask() narrows _clip in the
 * same way. Pictures, tiles and glyphs take one path: footprint() places them on the target,
 * visible() drops what lies outside, Textures finds the area, fit() settles the edges, and add()
 * writes the quad with its tint. Polygons go to the batch directly. The batch must have its target
 * before a painter is made, as the clip starts from its size.
 */
#include "runtime/render/TreePainter.h"

#include <algorithm>

#include "runtime/display/DisplayObject.h"

namespace {

const ColorMatrix PLAIN;
// The tolerance for rounding errors, in pixels.
constexpr double TOLERANCE = 1e-4;

// To whole pixels, as the graphics card does it for edges: one that lies on the middle of a pixel takes it in.
double snapped(double edge) {
    // The middle of a pixel is at .5: 2.5 gives 2, so pixel 2 is the first inside, and 2.6 gives
    // 3. The tolerance keeps 2.50005 at 2.
    return std::ceil(edge - 0.5 - TOLERANCE);
}

Point snapped(Point point) {
    return {snapped(point.x), snapped(point.y)};
}

Point operator+(Point one, Point other) {
    return {one.x + other.x, one.y + other.y};
}

Point operator*(Point point, double factor) {
    return {point.x * factor, point.y * factor};
}

double length(Point way) {
    return way.y == 0 ? std::abs(way.x) : std::hypot(way.x, way.y);
}

bool isWhole(double value) {
    // A scale near 0 would round to a whole number too, hence the lower limit.
    return value > 0.5 && std::abs(value - std::round(value)) < TOLERANCE;
}

std::int16_t fixed(double value, int unit) {
    // With a unit of 4096 the range is -8 to just below 8, and 1.5 becomes 6144. What lies beyond
    // is cut off and does not wrap round.
    return std::int16_t(std::clamp(std::round(value * unit), -32768.0, 32767.0));
}

}  // namespace

TreePainter::TreePainter(Batch& batch, Textures& textures, GlyphPages& glyphPages, const Matrix& matrix,
                         const ColorMatrix& color, bool smooth)
    : _batch(batch),
      _textures(textures),
      _glyphPages(glyphPages),
      _look{matrix, color},
      _clip{0, 0, double(batch.target().width), double(batch.target().height)},
      _smooth(smooth) {}

void TreePainter::drawObject(const DisplayObject& object) {
    if (!object.visible() || object.alpha() <= 0)
        return;
    Look outer = _look;
    // The object's own matrix stands on the right, so a point passes through it first and through
    // the outer ones after that.
    _look.matrix = outer.matrix * object.matrix();
    _look.alpha *= std::min(1.0, object.alpha());
    if (object.color() != PLAIN)
        _look.color = _look.color * object.color();
    if (object.filter() != PLAIN)
        _look.color = _look.color * object.filter();
    object.draw(*this);
    _look = outer;
}

void TreePainter::withMask(const Rectangle& mask, const std::function<void()>& draw) {
    Rectangle area = _look.matrix * mask;
    // A mask from 10.3 to 20.7 becomes 10 to 21, by the same rounding that crisp pictures get, so
    // that their borders agree.
    Point from = snapped(Point{area.x, area.y}), to = snapped(Point{area.right(), area.bottom()});
    Rectangle outer = _clip;
    _clip = _clip.intersection({from.x, from.y, to.x - from.x, to.y - from.y});
    if (!_clip.empty()) {
        _batch.setClip(_clip);
        draw();
        _batch.setClip(outer);
    }
    _clip = outer;
}

TreePainter::Footprint TreePainter::footprint(const Rectangle& area) const {
    const Matrix& m = _look.matrix;
    // The sides are vectors without the shift: at a scale of 2, an area of 10 by 5 gives (20, 0)
    // and (0, 10).
    return {m * Point{area.x, area.y}, {m.a * area.width, m.b * area.width}, {m.c * area.height, m.d * area.height}};
}

bool TreePainter::visible(const Footprint& place) const {
    auto [corner, across, down] = place;
    // Tests the box around the parallelogram, so a turned piece may pass although only its box
    // reaches into the clip.
    double left = corner.x + std::min(0.0, across.x) + std::min(0.0, down.x);
    double top = corner.y + std::min(0.0, across.y) + std::min(0.0, down.y);
    return left < _clip.right() && top < _clip.bottom() && left + std::abs(across.x) + std::abs(down.x) > _clip.x &&
           top + std::abs(across.y) + std::abs(down.y) > _clip.y;
}

// Where a pixel of the source takes a whole number of the target's, the piece stands on whole pixels, so that it is
// crisp wherever it is. Elsewhere the pixels beside the source must not be mixed in at its edges, unless they are to
// be: a whole picture that is turned is blended over them.
TreePainter::Piece TreePainter::fit(const Rectangle& source, const Footprint& place, bool whole) const {
    // Sharpness is how many pixels of the target one of the source takes, so the source must not
    // be empty. Without smoothing, every piece counts as exact.
    Piece piece{place, source, {length(place.across) / source.width, length(place.down) / source.height}, !_smooth};
    if (!_smooth)
        return piece;
    bool upright = (place.across.y == 0 && place.down.x == 0) || (place.across.x == 0 && place.down.y == 0);
    if (upright && isWhole(piece.sharpness.x) && isWhole(piece.sharpness.y)) {
        // Two corners are rounded, not a corner and the lengths, so that pieces which share an
        // edge round it alike.
        Point from = snapped(place.corner), to = snapped(place.corner + place.across + place.down);
        bool turned = place.across.x == 0;
        piece.place = {from, turned ? Point{0, to.y - from.y} : Point{to.x - from.x, 0},
                       turned ? Point{to.x - from.x, 0} : Point{0, to.y - from.y}};
        piece.exact = true;
        return piece;
    }
    // Half a pixel of the target, in those of the source.
    Point half{std::min(0.5, 0.5 / piece.sharpness.x), std::min(0.5, 0.5 / piece.sharpness.y)};
    // Stretched along one side only, the other is exact already.
    if (upright && place.across.x != 0) {
        half.x = isWhole(piece.sharpness.x) && snapped(place.corner.x) == place.corner.x ? 0 : half.x;
        half.y = isWhole(piece.sharpness.y) && snapped(place.corner.y) == place.corner.y ? 0 : half.y;
    }
    // Moves the edges of the source inward and leaves the place. At a scale of 2.5, half is 0.2;
    // there the shader computes 0.2 * 2.5 = 0.5, the middle of the first pixel, so the one outside
    // has no share.
    if (upright || !whole) {
        piece.source = {source.x + half.x, source.y + half.y, source.width - 2 * half.x, source.height - 2 * half.y};
        return piece;
    }
    // Widens place and source in step, so the scale stays. As half is at most 0.5, the transparent
    // edge of one pixel is wide enough.
    Point across = place.across * (half.x / source.width), down = place.down * (half.y / source.height);
    piece.source = {source.x - half.x, source.y - half.y, source.width + 2 * half.x, source.height + 2 * half.y};
    piece.place = {place.corner + across * -1 + down * -1, place.across + across * 2, place.down + down * 2};
    return piece;
}

// Transparent margins would cost as much as what is seen.
void TreePainter::crop(Piece& piece, const Rectangle& ink) {
    const Rectangle whole = piece.source;
    piece.source = whole.intersection(ink);
    // Steps for one pixel of the source: if 10 pixels span 20 and the ink begins at 3, the corner
    // moves by 6.
    Point across = piece.place.across * (1 / whole.width), down = piece.place.down * (1 / whole.height);
    piece.place.corner = piece.place.corner + across * (piece.source.x - whole.x) + down * (piece.source.y - whole.y);
    piece.place.across = across * piece.source.width;
    piece.place.down = down * piece.source.height;
}

void TreePainter::add(const TextureArea& area, const Piece& piece, const Tint& tint,
                      const std::optional<Batch::Special>& special) {
    int needs = tint.needs | (piece.exact ? 0 : Batch::SMOOTHING) | (special ? Batch::MIXTURE : 0);
    const Footprint& place = piece.place;
    // A large picture is drawn by itself, or each of its pixels would pay for what any small neighbour in the batch
    // needs.
    constexpr double LARGE_SHARE = 1.0 / 40;
    const Batch::Target& target = _batch.target();
    // On a target of 800 by 600 this begins at 12000 pixels, say 120 by 100. The flush before and
    // the one after keep the quad alone.
    const bool large = length(place.across) * length(place.down) >= LARGE_SHARE * target.width * target.height;
    if (large)
        _batch.flush();
    Batch::Quad& quad = _batch.add(area.texture(), needs, special);
    float left = float(area.x() + piece.source.x), right = float(area.x() + piece.source.right());
    float top = float(area.y() + piece.source.y), bottom = float(area.y() + piece.source.bottom());
    // Below 1 the shader would pull samples towards the borders between pixels; at 1 it leaves
    // them where they are, which is plain linear mixing.
    std::array<std::int16_t, 2> sharpness{fixed(std::max(1.0, piece.sharpness.x), 256),
                                          fixed(std::max(1.0, piece.sharpness.y), 256)};
    auto corner = [&](Point point, float u, float v) {
        return Batch::Corner{float(point.x), float(point.y), u, v, tint.weights, tint.offsets, sharpness};
    };
    quad = {corner(place.corner, left, top), corner(place.corner + place.across, right, top),
            corner(place.corner + place.across + place.down, right, bottom),
            corner(place.corner + place.down, left, bottom)};
    if (large)
        _batch.flush();
}

// Channels that depend on each other are rare, and mixed in a batch of their own.
std::optional<Batch::Special> TreePainter::mixture(const Texture& texture) const {
    if (_look.color.diagonal())
        return {};
    // Repeating the whole texture changes no coordinate inside it, so only the colours are
    // affected.
    Batch::Special special{.repeated = {0, 0, float(texture.width), float(texture.height)}};
    // GL takes the matrix by columns: what green gives to red, rows[0][1], goes to index 3.
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            special.mixture[column * 3 + row] = _look.color.rows[row][column];
    return special;
}

// The colour of a picture is changed by the graphics card.
TreePainter::Tint TreePainter::pictureTint() const {
    bool diagonal = _look.color.diagonal();
    Tint tint{{0, 0, 0, fixed(_look.alpha, Batch::UNIT)}};
    for (int channel = 0; channel < 3; ++channel) {
        // Where channels mix, the mixture has done the weighting already, so the weights stay 1.
        float weight = diagonal ? _look.color.rows[channel][channel] : 1, offset = _look.color.rows[channel][3];
        tint.weights[channel] = fixed(weight, Batch::UNIT);
        tint.offsets[channel] = fixed(offset / 255, Batch::UNIT);
        // The plain shader neither adds offsets nor limits a channel to its alpha, so these cases
        // ask for the one that does.
        if (offset != 0 || weight < 0 || weight > 1)
            tint.needs = Batch::LIMITS;
    }
    return tint;
}

// One colour is worked out here, and lies on white.
TreePainter::Tint TreePainter::tintOf(Color color, double alpha) const {
    Tint tint{{0, 0, 0, fixed(_look.alpha * std::clamp(alpha, 0.0, 1.0), Batch::UNIT)}};
    for (int channel = 0; channel < 3; ++channel) {
        const std::array<float, 4>& row = _look.color.rows[channel];
        // The whole matrix is applied, mixing included, so the tint asks for no shader feature. A
        // red of 200 with a weight of 0.5 and an offset of 20 gives 120, or 1928 in fixed point.
        float value =
            row[0] * float(redOf(color)) + row[1] * float(greenOf(color)) + row[2] * float(blueOf(color)) + row[3];
        tint.weights[channel] = fixed(std::clamp(value, 0.f, 255.f) / 255, Batch::UNIT);
    }
    return tint;
}

void TreePainter::drawPicture(const Picture& picture, const Rectangle& source, const Rectangle& target) {
    Footprint place = footprint(target);
    // Tested before find(), so that a picture outside the clip is not uploaded.
    if (source.empty() || !visible(place))
        return;
    const TextureArea* area = _textures.find(picture);
    if (!area)
        return;
    bool whole = source.width == picture.width() && source.height == picture.height();
    Piece piece = fit(source, place, whole);
    // Such a piece has a whole number of target pixels to each of its own, so cutting margins off
    // leaves the rest where it was.
    if (_smooth && piece.exact)
        crop(piece, area->ink());
    if (!piece.source.empty())
        add(*area, piece, pictureTint(), mixture(area->texture()));
}

void TreePainter::tilePicture(const Picture& picture, const Rectangle& target, Point origin, double scale) {
    Footprint place = footprint(target);
    if (target.empty() || scale <= 0 || !visible(place))
        return;
    const TextureArea* area = _textures.find(picture);
    if (!area)
        return;
    // In pixels of the picture, counted from the origin: with the target at 0, the origin at 10
    // and a scale of 2, it starts at -5. The shader's mod brings that into the picture, for one 16
    // wide to 11.
    Rectangle source{(target.x - origin.x) / scale, (target.y - origin.y) / scale, target.width / scale,
                     target.height / scale};
    Batch::Special special = mixture(area->texture()).value_or(Batch::Special{});
    special.repeated = {float(area->x()), float(area->y()), float(picture.width()), float(picture.height())};
    Piece piece = fit(source, place, false);
    if (piece.exact) {
        // By whole pixels of the target here too.
        piece.source.x = snapped(piece.source.x * piece.sharpness.x) / piece.sharpness.x;
        piece.source.y = snapped(piece.source.y * piece.sharpness.y) / piece.sharpness.y;
    }
    add(*area, piece, pictureTint(), special);
}

void TreePainter::fillPolygon(std::span<const Point> corners, Color color, double alpha) {
    // Each texture has the white spot, so the present one serves and need not be changed for a
    // polygon.
    Texture& texture = _batch.texture() ? *_batch.texture() : _textures.any();
    Tint tint = tintOf(color, alpha);
    // A fan of quads; the last one may be a triangle.
    for (std::size_t i = 1; i + 1 < corners.size(); i += 2) {
        Batch::Quad& quad = _batch.add(texture, 0);
        // Five corners give 0, 1, 2, 3 and then 0, 3, 4, 4; fewer than three give nothing.
        std::size_t last = std::min(i + 2, corners.size() - 1);
        for (int corner = 0; std::size_t from : {std::size_t(0), i, i + 1, last}) {
            Point point = _look.matrix * corners[from];
            // If other quads make the batch smooth, the sharpness of 0 moves the sample from 1.5
            // to 2, which still lies between white pixels.
            quad[corner++] = {float(point.x), float(point.y), Texture::WHITE, Texture::WHITE, tint.weights, {}, {}};
        }
    }
}

void TreePainter::drawGlyph(const Picture& page, const Rectangle& source, const Rectangle& target, Color color) {
    Footprint place = footprint(target);
    if (!visible(place))
        return;
    // Passed as whole, so that a turned glyph is widened and blended at its edges; up to half a
    // pixel around it on the page is then drawn too.
    if (const TextureArea* area = _textures.find(page))
        add(*area, fit(source, place, true), tintOf(color, 1));
}
