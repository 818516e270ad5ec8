/*
 * Fills in the title and the text, gives the text a scroll bar based on the sprite's placeholder,
 * and listens for the close action.
 */
#include "ui/dialog/TextWindow.h"

TextWindow::TextWindow(const std::string& name, const std::string& desc) : GameSpriteWindow("dialog/TextWindow") {
    showText(nameTxt, name);
    descTxt.setHtmlText(desc);
    _scrollBar = make<TextScrollBar>(descTxt, part<DisplayObject>("placeholderScrollbar"));
    listenForClose();
}
