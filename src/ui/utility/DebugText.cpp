/*
 * Lays a text over a dark rectangle that setText measures and draws again for each new text, the
 * rectangle being added first so that it lies beneath.
 */
#include "ui/utility/DebugText.h"

#include "ui/display/Screen.h"

DebugText::DebugText(double size, const Margins& margins) : _margins(margins) {
    setMouseEnabled(false);
    setMouseChildren(false);
    _textField->setFormat({.size = size});
    _textField->setOutlined(true);
    _textField->setMultiline(true);
    _textField->setAutoSize(TextField::GROW_RIGHT);
    addChild(_background);
    addChild(_textField);
}

void DebugText::setText(const std::string& text, bool html) {
    // The width comes before the text, so that the height measured below is that of the wrapped
    // lines.
    _textField->setWidth(Screen::BOUNDS().width);
    if (html)
        _textField->setHtmlText(text);
    else
        _textField->setText(text);
    _background->clear();
    const double below = _textField->lineCount() > 1 ? _margins.severalLines : _margins.oneLine;
    // Neither side outgrows the screen: a text 300 wide with a right margin of 10 asks for 310,
    // but gets 305 on a screen of that width.
    _background->fillRectangle({0, 0, std::min(_textField->textWidth() + _margins.right, Screen::BOUNDS().width),
                                std::min(_textField->textHeight() + below, Screen::BOUNDS().height)},
                               0, 0.85);
}
