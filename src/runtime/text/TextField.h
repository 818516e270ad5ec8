// A box of text: formatted output, or an input field.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/display/DisplayObject.h"

class TextLayout;

struct TextFormat {
    double size = 16;
    Color color = 0xFFFFFF;
    enum Align { LEFT, CENTER, RIGHT } align = LEFT;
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
    // Which edge stays when the box follows the text.
    enum AutoSize { NONE, GROW_RIGHT, GROW_BOTH, GROW_LEFT };

    explicit TextField(Type type = DYNAMIC);
    ~TextField() override;

    Type type() const { return _type; }
    void setType(Type type) { _type = type; }

    // Plain text, read back without markup, each break as a line break. Text that code sets is not limited.
    const std::string& text() const { return _text; }
    void setText(const std::string& text);
    // <font color='#RRGGBB' size='N'>, <a href='event:…'>, <br>, nested, and entities. Anything else is dropped.
    const std::string& htmlText() const { return _html; }
    void setHtmlText(const std::string& html);
    void appendHtml(const std::string& html);

    const TextFormat& format() const { return _format; }
    void setFormat(const TextFormat& format);
    void setFontSize(double size);
    void setTextColor(Color color);

    // A dark edge, drawn with the glyphs.
    bool outlined() const { return _outlined; }
    void setOutlined(bool outlined);

    bool multiline() const { return _multiline; }
    void setMultiline(bool multiline);
    AutoSize autoSize() const { return _autoSize; }
    void setAutoSize(AutoSize autoSize);

    // Measured at once, whatever was just set.
    double textWidth() const;
    double textHeight() const;
    int lineCount() const;
    // The drawn glyphs' rectangle, without their edge.
    Rectangle inkBounds() const;

    // How many lines the layout means the box to hold.
    int designLines() const { return _designLines; }
    void setDesignLines(int lines) { _designLines = lines; }
    // What the layout gave it; fitting starts from here each time.
    double designSize() const { return _designSize; }
    void setDesignSize(double size) { _designSize = size; }
    bool verticallyCentred() const { return _verticallyCentred; }
    void setVerticallyCentred(bool centred);

    // Lines are counted from 1.
    int firstVisibleLine() const { return _firstLine; }
    void setFirstVisibleLine(int line);
    int visibleLines() const;
    void removeFirstLine();
    bool wheelScrolling() const { return _wheelScrolling; }
    void setWheelScrolling(bool enabled) { _wheelScrolling = enabled; }
    bool selectable() const { return _selectable; }
    void setSelectable(bool selectable) { _selectable = selectable; }

    // Input fields. Each edit by the player sends Event::CHANGE. The limits bind typing, not text set by code.
    int maxChars() const { return _maxChars; }  // 16-bit units; 0 is no limit
    void setMaxChars(int count) { _maxChars = count; }
    void setAllowed(std::function<bool(char32_t)> allowed) { _allowed = std::move(allowed); }
    bool password() const { return _password; }
    void setPassword(bool password);
    void setSelection(int begin, int end);
    void selectAll();
    int selectionBegin() const { return _selectionBegin; }
    int selectionEnd() const { return _selectionEnd; }

    // The size of the box.
    double width() const override { return _boxWidth; }
    double height() const override { return _boxHeight; }
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle bounds() const override;
    bool hits(Point point) const override;
    void draw(Painter& painter) const override;

private:
    friend class TextInput;

    const TextLayout& layout() const;
    void changed();

    Type _type;
    std::string _text, _html;
    TextFormat _format;
    AutoSize _autoSize = NONE;
    double _boxWidth = 100, _boxHeight = 20, _designSize = 16;
    int _designLines = 1, _firstLine = 1, _maxChars = 0, _selectionBegin = 0, _selectionEnd = 0;
    bool _outlined = false, _multiline = false, _verticallyCentred = false, _wheelScrolling = true, _selectable = false,
         _password = false;
    std::function<bool(char32_t)> _allowed;
    mutable std::unique_ptr<TextLayout> _layout;
};
