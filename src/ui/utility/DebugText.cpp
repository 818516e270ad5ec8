#include "ui/utility/DebugText.h"

#include "ui/display/Screen.h"

DebugText::DebugText(double size) {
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
    _textField->setWidth(Screen::BOUNDS().width);
    if (html)
        _textField->setHtmlText(text);
    else
        _textField->setText(text);
    _background->clear();
    _background->fillRectangle({0, 0, _textField->textWidth() + 5, _textField->textHeight() + 4}, 0, 0.85);
}
