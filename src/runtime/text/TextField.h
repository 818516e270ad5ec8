// A box of text: formatted output, or an input field.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <string>

#include "runtime/display/DisplayObject.h"
#include "runtime/text/Markup.h"

class TextLayout;
class TextQuads;

struct TextFormat {
    double size = 16;
    Color color = 0xFFFFFF;
    enum Align { LEFT, CENTER, RIGHT } align = LEFT;
    bool operator==(const TextFormat&) const = default;
};

// A press on a marked part of a text.
class TextLinkEvent : public Event {
public:
    static constexpr EventType<TextLinkEvent> LINK{"link"};
    explicit TextLinkEvent(const std::string& link) : Event(LINK, true), link(link) {}
    const std::string link;
};

class TextField : public DisplayObject {
public:
    enum Type { DYNAMIC, INPUT };
    // Which edge stays fixed when the box grows with the text. With several lines only the height grows.
    enum AutoSize { NONE, GROW_RIGHT, GROW_BOTH, GROW_LEFT };
    // The padding inside the box.
    static constexpr double MARGIN = 2;

    explicit TextField(Type type = DYNAMIC);
    ~TextField() override;

    Type type() const { return _type; }
    void setType(Type type);

    // The text without its markup, each break as a line feed.
    const std::string& text() const { return _text; }
    void setText(const std::string& text);
    // See Markup.h. Texts that others wrote go through escapeHtml().
    void setHtmlText(const std::string& html);
    void appendHtml(const std::string& html);

    const TextFormat& format() const { return _format; }
    void setFormat(const TextFormat& format);
    // Set the size or colour of the whole text, also where its markup has set another.
    void setFontSize(double size);
    void setTextColor(Color color);

    // Whether the glyphs have a dark edge.
    bool outlined() const { return _outlined; }
    void setOutlined(bool outlined) { _outlined = outlined; }
    // Whether outlining has already raised the field among its siblings.
    bool placed = false;

    // A multiline field breaks its lines at the width of the box.
    bool multiline() const { return _multiline; }
    void setMultiline(bool multiline);
    AutoSize autoSize() const { return _autoSize; }
    void setAutoSize(AutoSize autoSize);

    // The size of the text as it is now, also right after a change.
    double textWidth() const;
    double textHeight() const;
    int lineCount() const;
    // The drawn glyphs' rectangle, without their edge.
    Rectangle inkBounds() const;

    // The number of lines for which the layout has made the box.
    int designLines() const { return _designLines; }
    void setDesignLines(int lines) { _designLines = lines; }
    // The layout's font size, from which fitting starts; 0 for a field without a layout.
    double designSize() const { return _designSize; }
    void setDesignSize(double size) { _designSize = size; }
    // Lowers the font size a point at a time until the text fits the width of the box, or takes no more than `lines`.
    void shrink(int lines = 1);
    void setVerticallyCentred(bool centred) { _verticallyCentred = centred; }

    // The line at the top of the box, from 1. A new text starts at line 1; appending to it does not scroll.
    int firstVisibleLine() const;
    void setFirstVisibleLine(int line);
    // The number of lines that the box has room for.
    int visibleLines() const;
    // Removes the text up to and including the first line feed.
    void removeFirstLine();
    bool selectable() const { return _selectable; }
    void setSelectable(bool selectable) { _selectable = selectable; }
    // The payload of the link at a point of own coordinates; empty without one.
    std::string linkAt(Point point) const;

    // Input fields. Each edit by the player sends Event::CHANGE. The limits bind typing, not text set by code.
    int maxChars() const { return _maxChars; }  // 16-bit units; 0 is no limit
    void setMaxChars(int count) { _maxChars = count; }
    void setAllowed(std::function<bool(char32_t)> allowed) { _allowed = std::move(allowed); }
    bool password() const { return _password; }
    void setPassword(bool password);
    // Selects a range, in 16-bit units, and puts the caret at its end.
    void setSelection(int begin, int end);
    void selectAll();
    int selectionBegin() const { return std::min(_anchor, _caret); }
    int selectionEnd() const { return std::max(_anchor, _caret); }

    // The size of the box.
    double width() const override { return _boxWidth; }
    double height() const override { return _boxHeight; }
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle bounds() const override { return {0, 0, _boxWidth, _boxHeight}; }
    bool interactive() const override;
    void draw(Painter& painter) const override;

private:
    friend class TextInput;

    const TextLayout& layout() const;
    void setContent(StyledText content);
    void changed();
    void fitBox();
    bool hasLinks() const;

    // The lines that the box shows, the first and the one after the last, and how far down the layout is moved.
    struct View {
        std::size_t first, last;
        double shift;
    };
    View view() const;
    double leftOf(std::size_t line) const;
    // Returns the caret index at a point in own coordinates.
    int indexAt(Point point) const;
    Rectangle caretBounds() const;
    void scrollToCaret();

    void drawContent(Painter& painter) const;
    void drawGlyphs(Painter& painter) const;
    void drawMarks(Painter& painter, int from, int to, double thickness, Color color) const;
    double resolution(double scale) const;

    Type _type;
    StyledText _content;
    std::string _text;
    TextFormat _format;
    AutoSize _autoSize = NONE;
    double _boxWidth = 100, _boxHeight = 20, _designSize = 0, _scroll = 0;
    int _designLines = 1, _firstLine = 1, _maxChars = 0, _anchor = 0, _caret = 0;
    bool _outlined = false, _multiline = false, _verticallyCentred = false, _selectable = false, _password = false;
    // Whether code has set the selection since the last frame: a press then leaves it.
    bool _selected = false;
    std::function<bool(char32_t)> _allowed;
    // What an input method is composing at the caret, and the caret's place in it.
    std::u16string _composed;
    int _composedCaret = 0;
    std::int64_t _caretMoved = 0;  // when: it blinks from then on
    mutable std::unique_ptr<TextLayout> _layout;
    mutable std::unique_ptr<TextQuads> _quads;
    mutable double _resolution = 0, _drawnScale = 0;
};
