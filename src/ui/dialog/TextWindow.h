// A window for reading a long text.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/TextScrollBar.h"

class TextWindow : public GameSpriteWindow {
public:
    // Title and text are HTML.
    TextWindow(const std::string& name, const std::string& desc);

private:
    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& descTxt = part<TextField>("descTxt");
    Ref<TextScrollBar> _scrollBar;
};
