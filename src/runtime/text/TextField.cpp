// What a text field holds and measures. How it is drawn stands in TextDrawing.cpp, how it is edited in TextInput.cpp.
#include "runtime/text/TextField.h"

#include "runtime/text/TextLayout.h"
#include "runtime/text/TextQuads.h"
#include "runtime/text/Utf.h"
#include "runtime/time/RunClock.h"

namespace {

// Fitted texts become no smaller, and leave this much of one line free.
constexpr double SMALLEST_SIZE = 8, SPARE_WIDTH = 10;

}  // namespace

TextField::TextField(Type type) : _type(type) {}

// Stands where TextLayout and TextQuads are complete types, which deleting them needs.
TextField::~TextField() = default;

void TextField::setType(Type type) {
    _type = type;
    changed();
}

void TextField::setText(const std::string& text) {
    StyledText content;
    content.append(text);
    setContent(std::move(content));
}

void TextField::setHtmlText(const std::string& html) {
    setContent(parseHtml(html));
}

// Equal content changes nothing, so the layout and the scrolled line survive repeated setting.
void TextField::setContent(StyledText content) {
    if (content == _content)
        return;
    _content = std::move(content);
    _text = toUtf8(_content.text);
    _firstLine = 1;
    changed();
}

void TextField::appendHtml(const std::string& html) {
    const StyledText added = parseHtml(html);
    _content.append(added);
    // Converts only the addition, and unlike setContent leaves the first line where it was.
    _text += toUtf8(added.text);
    changed();
}

void TextField::removeFirstLine() {
    const std::size_t lineBreak = _content.text.find('\n');
    _content.removeFirst(lineBreak == std::u16string::npos ? _content.text.size() : lineBreak + 1);
    _text = toUtf8(_content.text);
    changed();
}

// Of the format only the size enters the layout; colour and alignment are read when drawing.
void TextField::setFormat(const TextFormat& format) {
    const bool sameSize = format.size == _format.size;
    _format = format;
    if (!sameSize)
        changed();
}

void TextField::setFontSize(double size) {
    bool changes = size != _format.size;
    // Sizes of single runs are cleared, so the new one holds for the whole text. The exchange must
    // run for each of them, which |= ensures and a short-circuiting || would not.
    for (StyledText::Run& run : _content.runs)
        changes |= std::exchange(run.style.size, std::nullopt).has_value();
    _format.size = size;
    if (changes)
        changed();
}

// Goes down by 1 and lays the text out anew each time: 9.5 becomes 8.5, then 8, where it stops
// even if the text is still too large.
void TextField::shrink(int lines) {
    const auto fits = [&] { return lines > 1 ? lineCount() <= lines : textWidth() + SPARE_WIDTH <= _boxWidth; };
    while (!fits() && _format.size > SMALLEST_SIZE)
        setFontSize(std::max(SMALLEST_SIZE, _format.size - 1));
}

void TextField::setTextColor(Color color) {
    _format.color = color;
}

void TextField::setMultiline(bool multiline) {
    if (multiline == _multiline)
        return;
    _multiline = multiline;
    changed();
}

void TextField::setAutoSize(AutoSize autoSize) {
    _autoSize = autoSize;
    fitBox();
}

void TextField::setPassword(bool password) {
    _password = password;
    changed();
}

void TextField::setWidth(double width) {
    if (width == _boxWidth)
        return;
    _boxWidth = std::max(0.0, width);
    if (_multiline)
        changed();
}

void TextField::setHeight(double height) {
    _boxHeight = std::max(0.0, height);
}

// To be called after a change that the layout depends on. Anchor and caret are clamped before
// fitBox, since that may build the layout, which inserts composed text at the caret.
void TextField::changed() {
    _layout.reset();
    _quads.reset();
    const int length = int(_content.text.size());
    _anchor = std::min(_anchor, length);
    _caret = std::min(_caret, length);
    fitBox();
}

void TextField::fitBox() {
    if (_autoSize == NONE)
        return;
    _boxHeight = textHeight() + 2 * MARGIN;
    if (_multiline)
        return;
    // For a growth of 20, GROW_RIGHT keeps x, GROW_BOTH moves it left by 10, and otherwise it
    // moves by 20, which holds the right side in place. Negative growth moves it the other way.
    const double growth = textWidth() + 2 * MARGIN - _boxWidth;
    _boxWidth += growth;
    if (_autoSize != GROW_RIGHT)
        setX(x() - (_autoSize == GROW_BOTH ? growth / 2 : growth));
}

// Built on demand and kept until it is reset. Composed text is put in first, so a password hides
// it too; one bullet per 16-bit unit keeps indices valid. The lower bound keeps a narrow multiline
// field from passing 0, the width given for a single line.
const TextLayout& TextField::layout() const {
    if (!_layout) {
        StyledText shown = _content;
        if (!_composed.empty())
            shown.edit(std::size_t(_caret), std::size_t(_caret), _composed);
        if (_password)
            shown.text.assign(shown.text.size(), u'•');
        const double width = _multiline ? std::max(1.0, _boxWidth - 2 * MARGIN) : 0;
        _layout = std::make_unique<TextLayout>(std::move(shown), _format.size, width);
    }
    return *_layout;
}

double TextField::textWidth() const {
    return layout().width();
}

double TextField::textHeight() const {
    return layout().height();
}

int TextField::lineCount() const {
    return int(layout().lines().size());
}

int TextField::visibleLines() const {
    // A line is seen as long as its baseline lies within the box.
    const double room = _boxHeight - MARGIN - TextLayout::ascent(_format.size);
    // With 50 of room and lines of 20, baselines at 0, 20 and 40 fit: floor(2.5) + 1 = 3. This
    // reckons with the size of the field, while view measures the lines themselves.
    return std::max(1, int(std::floor(room / TextLayout::lineHeight(_format.size))) + 1);
}

// The setter bounds only the low end, so the high end is applied here, to the current number of
// lines: 10 lines of which 4 are visible give 7 at most.
int TextField::firstVisibleLine() const {
    return _firstLine == 1 ? 1 : std::clamp(_firstLine, 1, std::max(1, lineCount() - visibleLines() + 1));
}

void TextField::setFirstVisibleLine(int line) {
    _firstLine = std::max(1, line);
}

void TextField::setSelection(int begin, int end) {
    const int length = int(_content.text.size());
    _anchor = std::clamp(begin, 0, length);
    _caret = std::clamp(end, 0, length);
    _selected = true;
}

void TextField::selectAll() {
    setSelection(0, int(_content.text.size()));
}

bool TextField::interactive() const {
    return _type == INPUT || _selectable || hasLinks() || hasPointerListener();
}

bool TextField::hasLinks() const {
    return std::any_of(_content.runs.begin(), _content.runs.end(),
                       [](const StyledText::Run& run) { return !run.style.link.empty(); });
}

// The first line is shown however low the box is. Adding the shift to a height in the layout gives
// one in the field.
TextField::View TextField::view() const {
    const std::vector<TextLayout::Line>& lines = layout().lines();
    const std::size_t first = std::size_t(firstVisibleLine()) - 1;
    const double top = lines[first].top;
    std::size_t last = first + 1;
    while (last < lines.size() && MARGIN + lines[last].baseline - top <= _boxHeight)
        ++last;
    const double height = lines[last - 1].top + lines[last - 1].height - top;
    return {first, last, (_verticallyCentred ? (_boxHeight - height) / 2 : MARGIN) - top};
}

double TextField::leftOf(std::size_t line) const {
    const double room = _boxWidth - 2 * MARGIN - layout().lines()[line].width;
    // The minimum stops the text at its end: 30 too wide and scrolled by 50, it moves 30.
    if (_type == INPUT && room < 0)
        return MARGIN - std::min(_scroll, -room);
    return MARGIN + (_format.align == TextFormat::LEFT ? 0 : _format.align == TextFormat::CENTER ? room / 2 : room);
}

Rectangle TextField::inkBounds() const {
    const View shown = view();
    Rectangle ink;
    for (std::size_t i = shown.first; i < shown.last; ++i) {
        const TextLayout::Line& line = layout().lines()[i];
        for (const TextLayout::Glyph& glyph : layout().glyphs(line)) {
            Font& font = Font::numbered(glyph.font);
            Rectangle part = font.metrics(glyph.id, font.pixels(glyph.size)).ink;
            part.x += leftOf(i) + glyph.x + glyph.offset.x;
            part.y += shown.shift + line.baseline + glyph.offset.y;
            ink = ink.united(part);
        }
    }
    return ink;
}

std::string TextField::linkAt(Point point) const {
    const double y = point.y - view().shift;
    if (y < 0 || y >= layout().height())
        return {};
    const std::size_t line = layout().lineAt(y);
    const double x = point.x - leftOf(line);
    // Runs are taken from the layout's text, as composed text may have replaced those of _content.
    for (const TextLayout::Glyph& glyph : layout().glyphs(layout().lines()[line]))
        if (x >= glyph.x && x < glyph.x + glyph.advance)
            return layout().text().runs[glyph.run].style.link;
    return {};
}

int TextField::indexAt(Point point) const {
    const std::size_t line = layout().lineAt(point.y - view().shift);
    return int(layout().indexAt(layout().lines()[line], point.x - leftOf(line)));
}

Rectangle TextField::caretBounds() const {
    const std::size_t index = std::size_t(_caret + _composedCaret);
    const std::size_t number = layout().lineOf(index);
    const TextLayout::Line& line = layout().lines()[number];
    return {leftOf(number) + layout().xOf(line, index) - 1, view().shift + line.top, 1, line.height};
}

void TextField::scrollToCaret() {
    const int line = int(layout().lineOf(std::size_t(_caret + _composedCaret))) + 1;
    _firstLine = std::clamp(firstVisibleLine(), line - visibleLines() + 1, line);
    const Rectangle caret = caretBounds();
    const double beyond = caret.right() - (_boxWidth - MARGIN);
    // Restarts the blinking, so that the caret shows at once.
    _caretMoved = RunClock::now();
    // A caret beyond the right margin scrolls forward by the excess, one before the left margin
    // back, and one between them not at all.
    _scroll = std::max(0.0, _scroll + std::max(beyond, std::min(0.0, caret.x - MARGIN)));
}
