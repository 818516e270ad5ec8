// How a text field is drawn: its glyphs at the resolution of the device, the selection and the caret.
#include <cmath>

#include "runtime/display/Stage.h"
#include "runtime/render/Painter.h"
#include "runtime/text/TextField.h"
#include "runtime/text/TextQuads.h"
#include "runtime/time/RunClock.h"

namespace {

constexpr Color SELECTION_COLOR = 0x5E4E78;
constexpr int BLINK_MILLISECONDS = 500;
constexpr double FINEST_RESOLUTION = 5;

void fill(Painter& painter, const Rectangle& area, Color color) {
    const Point corners[] = {
        {area.x, area.y}, {area.right(), area.y}, {area.right(), area.bottom()}, {area.x, area.bottom()}};
    painter.fillPolygon(corners, color, 1);
}

}  // namespace

void TextField::draw(Painter& painter) const {
    if (_type == INPUT && layout().width() > _boxWidth - 2 * MARGIN)
        painter.withMask(bounds(), [&] { drawContent(painter); });
    else
        drawContent(painter);
}

void TextField::drawContent(Painter& painter) const {
    const bool focused = (_type == INPUT || _selectable) && stage() && stage()->focus() == this;
    if (focused)
        drawMarks(painter, selectionBegin(), selectionEnd(), 0, SELECTION_COLOR);
    drawGlyphs(painter);
    if (!focused || _type != INPUT)
        return;
    drawMarks(painter, _caret, _caret + int(_composed.size()), 1, _format.color);
    if ((RunClock::now() - _caretMoved) / BLINK_MILLISECONDS % 2 == 0)
        fill(painter, caretBounds(), _format.color);
}

void TextField::drawGlyphs(Painter& painter) const {
    if (_content.text.empty() && _composed.empty())
        return;
    const Matrix& matrix = painter.matrix();
    const double scale = resolution(std::sqrt(std::abs(matrix.a * matrix.d - matrix.b * matrix.c)));
    const bool straight = matrix.b == 0 && matrix.c == 0 && matrix.a == scale && matrix.d == scale;
    const View shown = view();
    GlyphPages& pages = painter.glyphPages();
    const TextQuads::Look look{pages.epoch(), scale, straight, _outlined, _format.color, shown.first, shown.last};
    if (!_quads || _quads->look() != look)
        _quads = std::make_unique<TextQuads>(layout(), pages, look);

    // A line is fitted to the pixels of the device as a whole, so that its letters keep their distances.
    const auto fitted = [scale](double place, double origin) {
        return (roundHalfUp(place * scale + origin) - origin) / scale;
    };
    std::vector<Point> lines;
    for (std::size_t i = shown.first; i < shown.last; ++i) {
        const Point line{leftOf(i), shown.shift + layout().lines()[i].baseline};
        lines.push_back(straight ? Point{fitted(line.x, matrix.tx), fitted(line.y, matrix.ty)} : line);
    }
    _quads->draw(painter, lines);
}

// Behind the characters, or as a line of some thickness below them.
void TextField::drawMarks(Painter& painter, int from, int to, double thickness, Color color) const {
    const std::size_t begin = std::size_t(from), end = std::size_t(to);
    const View shown = view();
    for (std::size_t i = shown.first; i < shown.last; ++i) {
        const TextLayout::Line& line = layout().lines()[i];
        const auto [left, right] = std::minmax({layout().xOf(line, begin), layout().xOf(line, end)});
        if (right == left)
            continue;
        const double height = thickness > 0 ? thickness : line.height;
        fill(painter, {leftOf(i) + left, shown.shift + line.top + line.height - height, right - left, height}, color);
    }
}

// While the scale changes from frame to frame, glyphs of an earlier one serve: rasterising each for a moment would cost
// too much. Whole scales are exact at once, those of snapshots among them.
double TextField::resolution(double scale) const {
    const double wanted = std::min(scale, FINEST_RESOLUTION);
    if (wanted == std::floor(wanted))
        return wanted;
    if (wanted == _drawnScale || _resolution == 0)
        _resolution = wanted;
    else if (wanted > 1.5 * _resolution || wanted < 0.5 * _resolution)
        _resolution = std::ceil(2 * wanted) / 2;  // few sizes, so that zooming texts share their glyphs
    _drawnScale = wanted;
    return _resolution;
}
