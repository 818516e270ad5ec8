// How a text field is drawn: its glyphs at the resolution of the device, their edge, the selection and the caret.
#include <cmath>

#include "runtime/display/Stage.h"
#include "runtime/render/Painter.h"
#include "runtime/text/GlyphPages.h"
#include "runtime/text/TextField.h"
#include "runtime/text/TextLayout.h"
#include "runtime/time/RunClock.h"

namespace {

constexpr Color EDGE_COLOR = 0x1B1226, SELECTION_COLOR = 0x5E4E78;
constexpr int BLINK_MILLISECONDS = 500;
constexpr double FINEST_RESOLUTION = 5;

void fill(Painter& painter, const Rectangle& area, Color color) {
    const Point corners[] = {
        {area.x, area.y}, {area.right(), area.y}, {area.right(), area.bottom()}, {area.x, area.bottom()}};
    painter.fillPolygon(corners, color, 1);
}

}  // namespace

// Draws glyphs of one resolution. Where the object stands straight and at that scale, they fall on whole pixels.
class TextBrush {
public:
    TextBrush(Painter& painter, double resolution) : _painter(painter), _resolution(resolution) {
        const Matrix& matrix = painter.matrix();
        _straight = matrix.b == 0 && matrix.c == 0 && matrix.a == resolution && matrix.d == resolution;
    }

    // The beginning of the baseline. A line moves as a whole, so that its letters keep their distances.
    void begin(Point baseline) {
        const Matrix& matrix = _painter.matrix();
        _baseline = !_straight ? baseline
                               : Point{(roundHalfUp(baseline.x * matrix.a + matrix.tx) - matrix.tx) / matrix.a,
                                       (roundHalfUp(baseline.y * matrix.d + matrix.ty) - matrix.ty) / matrix.d};
    }

    void draw(const TextLayout::Glyph& glyph, bool edge, Color color) {
        const int size = Font::numbered(glyph.font).pixels(glyph.size * _resolution);
        const GlyphPages::Place& place =
            _painter.glyphPages().find(glyph.font, glyph.id, size, edge ? edgeOf(glyph.size) : GlyphPages::Edge());
        if (!place.page)
            return;
        const double x = roundHalfUp((glyph.x + glyph.offset.x) * _resolution) + place.left;
        const double y = roundHalfUp(glyph.offset.y * _resolution) + place.top;
        _painter.drawGlyph(*place.page, place.source,
                           {_baseline.x + x / _resolution, _baseline.y + y / _resolution,
                            place.source.width / _resolution, place.source.height / _resolution},
                           edge ? EDGE_COLOR : color);
    }

private:
    GlyphPages::Edge edgeOf(double size) const {
        const int around = size < 30 ? 1 : 2;
        return {pixels(around), pixels(around + 1), _straight};
    }
    int pixels(int units) const { return std::max(1, int(roundHalfUp(units * _resolution))); }

    Painter& _painter;
    const double _resolution;
    bool _straight;
    Point _baseline;
};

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
    const Matrix& matrix = painter.matrix();
    TextBrush brush(painter, resolution(std::sqrt(std::abs(matrix.a * matrix.d - matrix.b * matrix.c))));
    if (_outlined)
        drawGlyphs(brush, true);
    drawGlyphs(brush, false);
    if (!focused || _type != INPUT)
        return;
    drawMarks(painter, _caret, _caret + int(_composed.size()), 1, _format.color);
    if ((RunClock::now() - _caretMoved) / BLINK_MILLISECONDS % 2 == 0)
        fill(painter, caretBounds(), _format.color);
}

// All edges come before all letters, so that none darkens its neighbour.
void TextField::drawGlyphs(TextBrush& brush, bool edges) const {
    const View shown = view();
    const std::vector<StyledText::Run>& runs = layout().text().runs;
    for (std::size_t i = shown.first; i < shown.last; ++i) {
        const TextLayout::Line& line = layout().lines()[i];
        brush.begin({leftOf(i), shown.shift + line.baseline});
        for (const TextLayout::Glyph& glyph : layout().glyphs(line))
            brush.draw(glyph, edges, runs[glyph.run].style.color.value_or(_format.color));
    }
}

// Behind the characters, or as a line of some thickness below them.
void TextField::drawMarks(Painter& painter, int from, int to, double thickness, Color color) const {
    const std::size_t begin = std::size_t(from), end = std::size_t(to);
    const View shown = view();
    for (std::size_t i = shown.first; i < shown.last; ++i) {
        const TextLayout::Line& line = layout().lines()[i];
        const double left = layout().xOf(line, begin), right = layout().xOf(line, end);
        if (right <= left)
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
    if (wanted == _drawnScale || wanted > 1.5 * _resolution || wanted < 0.5 * _resolution)
        _resolution = wanted;
    _drawnScale = wanted;
    return _resolution;
}
