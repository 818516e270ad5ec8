/*
 * Records a drawing as a list of convex pieces and replays it on demand. The filling and stroking
 * methods all end in add(), which appends a piece and widens the stored bounds. hits() and draw()
 * only read that list, and later pieces are painted over earlier ones.
 */
#include "runtime/display/Shape.h"

#include <algorithm>

#include "runtime/render/Painter.h"

namespace {

// From the top left round to the bottom left. draw() relies on corners 0 and 2 being opposite each
// other.
std::vector<Point> cornersOf(const Rectangle& r) {
    return {{r.x, r.y}, {r.right(), r.y}, {r.right(), r.bottom()}, {r.x, r.bottom()}};
}

// The corners go round a convex polygon: a point within lies on the same side of every edge.
bool contains(const std::vector<Point>& corners, Point point) {
    bool left = false, right = false;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        Point from = corners[i], to = corners[(i + 1) % corners.size()];
        // The sign tells the side of the edge. In a square from 0 to 10 the point 5, 5 gives 50 on
        // every edge. The point 15, 5 gives -50 on the right edge and 50 on the top one, so it is
        // outside.
        double side = (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
        left |= side < 0;
        right |= side > 0;
    }
    // Exactly one side must have been seen, so the corners may run either way round. A point on an
    // edge gives 0 there, which counts for neither side, and a polygon collapsed to a line
    // contains nothing.
    return left != right;
}

}  // namespace

void Shape::clear() {
    _pieces.clear();
    // Must go with the pieces, because add() can only widen the bounds.
    _bounds = {};
}

void Shape::add(Piece piece) {
    // Needs at least one corner, as the results are dereferenced. Callers pass three or more.
    auto [left, right] = std::minmax_element(piece.corners.begin(), piece.corners.end(),
                                             [](Point one, Point other) { return one.x < other.x; });
    auto [top, bottom] = std::minmax_element(piece.corners.begin(), piece.corners.end(),
                                             [](Point one, Point other) { return one.y < other.y; });
    // Measured before the piece is moved away. A piece without width or height leaves the bounds
    // as they are.
    _bounds = _bounds.united({left->x, top->y, right->x - left->x, bottom->y - top->y});
    _pieces.push_back(std::move(piece));
}

void Shape::fillRectangle(const Rectangle& rectangle, Color color, double alpha) {
    fillPolygon(cornersOf(rectangle), color, alpha);
}

void Shape::fillPolygon(std::vector<Point> corners, Color color, double alpha) {
    // Fewer than three corners enclose nothing and are dropped silently.
    if (corners.size() > 2)
        add({.corners = std::move(corners), .color = color, .alpha = alpha});
}

void Shape::strokeRectangle(const Rectangle& r, double thickness, Color color, double alpha) {
    // The line is centred on the edge. For {0, 0, 100, 50} and thickness 4 the top bar covers y
    // from -2 to 2, the bottom one 48 to 52, and the side bars just the 46 units between.
    double half = thickness / 2;
    // Without overlap, or the corners would show through each other.
    fillRectangle({r.x - half, r.y - half, r.width + thickness, thickness}, color, alpha);
    fillRectangle({r.x - half, r.bottom() - half, r.width + thickness, thickness}, color, alpha);
    fillRectangle({r.x - half, r.y + half, thickness, r.height - thickness}, color, alpha);
    fillRectangle({r.right() - half, r.y + half, thickness, r.height - thickness}, color, alpha);
}

void Shape::fillPicture(const Ref<Picture>& picture, Point corner, double scale) {
    // The scale is already worked into the corners here, so draw() just stretches the whole
    // picture over them.
    Rectangle area{corner.x, corner.y, picture->width() * scale, picture->height() * scale};
    add({.corners = cornersOf(area), .picture = picture, .origin = corner, .scale = scale});
}

void Shape::tilePicture(const Ref<Picture>& picture, const Rectangle& rectangle, Point origin, double scale) {
    add({.corners = cornersOf(rectangle), .picture = picture, .origin = origin, .scale = scale, .repeat = true});
}

bool Shape::hits(Point point) const {
    // The bounds turn away most misses cheaply before the edges of each piece are tested.
    return _bounds.contains(point) && std::any_of(_pieces.begin(), _pieces.end(), [point](const Piece& piece) {
               return contains(piece.corners, point);
           });
}

void Shape::draw(Painter& painter) const {
    for (const Piece& piece : _pieces) {
        if (!piece.picture) {
            // Skipped only in painting; the piece stays in the list for hits().
            if (piece.alpha > 0)
                painter.fillPolygon(piece.corners, piece.color, piece.alpha);
            continue;
        }
        const Picture& picture = *piece.picture;
        Point corner = piece.corners[0], opposite = piece.corners[2];
        Rectangle area{corner.x, corner.y, opposite.x - corner.x, opposite.y - corner.y};
        if (piece.repeat)
            painter.tilePicture(picture, area, piece.origin, piece.scale);
        else
            painter.drawPicture(picture, {0, 0, double(picture.width()), double(picture.height())}, area);
    }
}
