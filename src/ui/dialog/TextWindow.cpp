#include "ui/dialog/TextWindow.h"

#include "ui/display/TextFields.h"

TextWindow::TextWindow(const std::string& name, const std::string& desc) : GameSpriteWindow("dialog/TextWindow") {
    nameTxt.setHtmlText(name);
    Util::resizeText(nameTxt);
    descTxt.setHtmlText(desc);
    _scrollBar = make<TextScrollBar>(descTxt, part<DisplayObject>("placeholderScrollbar"));
    listenForClose();
}
